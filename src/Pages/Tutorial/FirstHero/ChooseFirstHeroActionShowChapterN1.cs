using Hufu.Engine;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Opens the first chapter of the second track.</summary>
public sealed class ChooseFirstHeroActionShowChapterN1 : WayStep
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return OpenFirstChapter();
        yield return Wait.RealSeconds(1);
    }
}
