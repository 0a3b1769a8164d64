using Hufu.Engine;

namespace Hufu.Pages.Tutorial;

/// <summary>Opens the first chapter of goals. This step belongs to the second and the fourth variant (track) of the tutorial.</summary>
public sealed class ChooseFirstHeroActionShowChapterN1 : WayStep
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return OpenFirstChapter();
        yield return Wait.RealSeconds(1);
    }
}
