namespace Hufu.Pages.Activities;

/// <summary>The awards for rising in rank, in a window of their own. Its board does all the work.</summary>
public sealed class ChuJiangUI : OfferPage;
