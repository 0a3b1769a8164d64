using Hufu.Engine;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Opens the first chapter of the second track.</summary>
public sealed class ChooseFirstHeroActionShowChapterN1 : WayStep
{
    private const int FirstChapter = 1;

    protected override IEnumerator<Wait> Guide()
    {
        var closed = When(PAGE_GOAL_CHAPTER_OPEN, EVENT_GOAL_CHAPTER_OPEN_PANEL_CLOSE);
        Pages.showPage(PAGE_GOAL_CHAPTER_OPEN, new MenuHelper.WeaponFrequentDetailWrapper(FirstChapter));
        yield return closed;
        yield return Wait.RealSeconds(1);
    }
}
