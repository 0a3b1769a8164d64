using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Guides the player to the page with their current chapter of goals. Does nothing if the page is already open.</summary>
public sealed class ChaptetAwardEnterChapterN1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (IsUp(PAGE_GOAL_PANEL_UI))
            yield break;

        // Load the goals again. The server may have completed a goal for this lesson, so that the player has an award to collect.
        Player.RefreshGoals();
        var shown = When(PAGE_GOAL_PANEL_UI, EVENT_ENTER_GOAL_PANEL);
        yield return Said();
        yield return Press(PAGE_MAIN, DATA_MAIN_TASK_INFO_CHAPTER_BUTTON, When(PAGE_GOAL_PANEL_UI, EVENT_MAIN_TASK_INFO_CLICK_CHAPTER));
        yield return shown;
    }
}
