using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>From the chapter to the gauntlet.</summary>
public sealed class ChpaterGotoCycleBattleN1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (IsUp("PageCycleBattle"))
            yield break;
        var shown = When("PageCycleBattle", "cycle_battle_show_end");
        yield return Said();
        if (IsThere("PageGoalPanel", "goal_panel_goto_cycle_battle_button"))
        {
            yield return Press("PageGoalPanel", "goal_panel_goto_cycle_battle_button", "on_goal_panel_click_goto_cycle_btn");
        }
        else
        {
            OpenMenus();
            yield return Press("PageMain", "MainCycleBattleBtn", "on_minimap_ui_click_cycle_battle_btn");
            FoldMenus();
        }

        yield return shown;
    }
}
