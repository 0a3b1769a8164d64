namespace Hufu.LocalServer.Account;

/// <summary>
/// Event reported once when a ruler has finished a step of the guide. Each step is a row of the guide's table. Handlers give the rewards for the
/// step.
/// </summary>
/// <param name="Page">Name of the page that shows the step. This is the name of the lesson, in some variants of the guide followed by a suffix such
/// as N1.</param>
/// <param name="Choice">What the ruler chose in the step.</param>
/// <param name="IsSkipped">True if the step was skipped. Handlers then choose for the ruler.</param>
internal readonly record struct GuideRowDone(string Page, uint Choice, bool IsSkipped)
{
    public bool Is(string lesson) => GuideRows.IsLesson(Page, lesson);
}
