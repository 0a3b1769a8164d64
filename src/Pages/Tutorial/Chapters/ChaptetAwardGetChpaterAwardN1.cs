using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>The player takes an award in his chapter.</summary>
public sealed class ChaptetAwardGetChpaterAwardN1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return PressAndReport("PageGoalPanel", "GoalPanelGetAwardBtn", "on_goal_panel_click_get_award_btn");
    }
}
