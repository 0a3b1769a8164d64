using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>The player takes the award of the whole chapter.</summary>
public sealed class ChaptetAwardGetTotalAwardN1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return PressAndReport("PageGoalPanel", "GoalPanelGetAwardBtn", "on_goal_panel_click_get_award_btn");
    }
}
