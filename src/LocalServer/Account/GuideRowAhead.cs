namespace Hufu.LocalServer.Account;

/// <summary>Event reported when a row of the guide is about to begin for a ruler. Handlers prepare what the row needs.</summary>
/// <param name="Page">Name of the row's page. Compare it with <see cref="Is"/>, because some variants of the guide add a suffix such as N1.</param>
/// <param name="IsResumed">True if the ruler has just entered the game or skips rows. Handlers must then do what the previous row's requests would
/// have done, because the client may not have sent them.</param>
internal readonly record struct GuideRowAhead(string Page, bool IsResumed)
{
    public bool Is(string lesson) => GuideRows.IsLesson(Page, lesson);
}
