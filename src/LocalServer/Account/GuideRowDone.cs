namespace Hufu.LocalServer.Account;

/// <summary>Event reported once when a ruler has finished a row of the guide. Handlers give the row's rewards.</summary>
/// <param name="Page">Name of the row's page. The guide exists in several versions (tracks). They use the same page name for the same lesson, apart
/// from a suffix such as N1.</param>
/// <param name="Choice">What the ruler chose in the row.</param>
/// <param name="IsSkipped">True if the row was skipped. Handlers then choose for the ruler.</param>
internal readonly record struct GuideRowDone(string Page, uint Choice, bool IsSkipped)
{
    public bool Is(string lesson) => GuideRows.IsLesson(Page, lesson);
}
