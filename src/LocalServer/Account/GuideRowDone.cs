namespace Hufu.LocalServer.Account;

/// <summary>News about a ruler: he has done a row of the guide, which is reported once. What the guide gives for it is given now.</summary>
/// <param name="Page">The row's page; all tracks name the same lesson alike, but for an ending such as N1.</param>
/// <param name="Choice">What he chose in it.</param>
/// <param name="IsSkipped">Nobody has played it: the first choice, or the best, is as good as any.</param>
internal readonly record struct GuideRowDone(string Page, uint Choice, bool IsSkipped)
{
    public bool Is(string lesson) => GuideRows.IsLesson(Page, lesson);
}
