namespace Hufu.LocalServer.Account;

/// <summary>Event reported when a row of the guide is about to begin for a ruler. Handlers prepare what the row needs.</summary>
/// <param name="Page">Name of the row's page. The guide has several variants. A lesson has the same page name in all of them, apart from a suffix
/// such as N1.</param>
/// <param name="IsResumed">True if the ruler has just entered the game or skips rows. The client may not have sent the requests that the previous row
/// teaches, so handlers must do what these requests would have done. False during normal play.</param>
internal readonly record struct GuideRowAhead(string Page, bool IsResumed)
{
    public bool Is(string lesson) => GuideRows.IsLesson(Page, lesson);
}
