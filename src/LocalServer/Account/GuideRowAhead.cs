namespace Hufu.LocalServer.Account;

/// <summary>News about a ruler: a row of the guide is about to begin. Whatever it needs has to be there.</summary>
/// <param name="Page">The row's page; all tracks name the same lesson alike, but for an ending such as N1.</param>
/// <param name="IsResumed">
/// He has just come in. The row before is recorded, but what he did in it may have been lost with the link, and is made up for now;
/// in the running game the client is about to ask for it.
/// </param>
internal readonly record struct GuideRowAhead(string Page, bool IsResumed)
{
    public bool Is(string lesson) => GuideRows.IsLesson(Page, lesson);
}
