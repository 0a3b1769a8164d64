using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Points at the current goal on the main screen, and explains that the chapter has more goals.</summary>
public sealed class GotoChapterTaskN1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return Press(PAGE_MAIN, DATA_MAIN_TASK_INFO_CHAPTER_BUTTON, When(PAGE_GOAL_PANEL_UI, EVENT_MAIN_TASK_INFO_CLICK_CHAPTER));
        yield return Report();
    }
}
