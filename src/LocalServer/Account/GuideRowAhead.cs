namespace Hufu.LocalServer.Account;

/// <summary>Reported when a lesson of the tutorial is about to begin. Handlers prepare what the lesson needs.</summary>
/// <param name="Page">Name of the lesson's page. To check which lesson it is, call <see cref="Is"/>.</param>
/// <param name="IsResumed">True if the player may have skipped steps of earlier lessons. Handlers must then complete these steps.</param>
internal readonly record struct GuideRowAhead(string Page, bool IsResumed)
{
    /// <summary>Whether this is the given lesson. Ignores endings such as N1, which mark variants of a lesson.</summary>
    public bool Is(string lesson) => GuideRows.IsLesson(Page, lesson);
}
