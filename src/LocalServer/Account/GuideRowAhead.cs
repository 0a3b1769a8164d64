namespace Hufu.LocalServer.Account;

/// <summary>Event reported when a row of the guide is about to begin for a ruler. Handlers prepare what the row needs.</summary>
/// <param name="Page">Page of the row. All tracks use the same page name for a lesson, apart from a suffix such as N1.</param>
/// <param name="IsResumed">False during normal play, when the client itself requests what the guide's rows lead to. True if the ruler has just
/// entered the game or skips rows. Requests of the previous row may be missing then, so handlers must supply their results.</param>
internal readonly record struct GuideRowAhead(string Page, bool IsResumed)
{
    public bool Is(string lesson) => GuideRows.IsLesson(Page, lesson);
}
