namespace Hufu.Pages.Activities;

/// <summary>
/// A separate window with the awards that the player gets for rising in rank. All the work is done by its <see cref="StageBoard"/>.
/// </summary>
public sealed class ChuJiangUI : OfferPage;
