using Hufu.Engine;

namespace Hufu.Pages.Tutorial;

/// <summary>Opens the first chapter of goals, on the guide's second track.</summary>
public sealed class ChooseFirstHeroActionShowChapterN1 : WayStep
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return OpenFirstChapter();
        yield return Wait.RealSeconds(1);
    }
}
