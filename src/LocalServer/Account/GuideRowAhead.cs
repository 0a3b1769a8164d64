namespace Hufu.LocalServer.Account;

/// <summary>
/// Event reported when a lesson of the tutorial is about to begin for a player. Handlers prepare what the lesson needs. Each lesson is a row of the
/// tutorial table.
/// </summary>
/// <param name="Page">Name of the lesson's page. Compare it with <see cref="Is"/>, because some variants of the tutorial add a suffix such as
/// N1.</param>
/// <param name="IsResumed">True if the player has just entered the game or skips lessons. The client may then have left out requests of earlier
/// lessons, so handlers must make the changes that these requests would have made.</param>
internal readonly record struct GuideRowAhead(string Page, bool IsResumed)
{
    public bool Is(string lesson) => GuideRows.IsLesson(Page, lesson);
}
