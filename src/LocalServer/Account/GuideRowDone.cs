namespace Hufu.LocalServer.Account;

/// <summary>Reported when a player has finished or skipped a lesson of the tutorial.</summary>
/// <param name="Page">Name of the lesson's page. To check which lesson it is, call <see cref="Is"/>.</param>
/// <param name="Choice">What the player chose in the lesson, for example their first hero. 0 if the lesson was skipped.</param>
internal readonly record struct GuideRowDone(string Page, uint Choice, bool IsSkipped)
{
    public bool Is(string lesson) => GuideRows.IsLesson(Page, lesson);
}
