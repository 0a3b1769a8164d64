namespace Hufu.Pages.Activities;

/// <summary>Shows the awards for rising in rank in a separate window. All the work is done by its <see cref="StageBoard"/>.</summary>
public sealed class ChuJiangUI : OfferPage;
