using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>The player takes an award in his chapter. When he has seen it, the chapter closes.</summary>
public class ChaptetAwardGetChpaterAwardN1 : GuideStep
{
    private const string Page = "PageGoalPanel";

    protected override IEnumerator<Wait> Guide()
    {
        yield return PressAndReport(Page, "GoalPanelGetAwardBtn", "on_goal_panel_click_get_award_btn");
        yield return Uncovered();
        MenuManager.Instance.hidePage(Page);
    }
}
