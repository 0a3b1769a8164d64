/*
 * Leads to the gauntlet by way of the chapter's page, if that page offers its button, and then
 * through the lower menu; ends at once if the gauntlet is already open.
 */
using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Guides the player from the page of the chapter to the main screen and on to the gauntlet.</summary>
public sealed class ChpaterGotoCycleBattleN1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (IsUp(PAGE_CYCLE_BATTLE))
            yield break;
        // Set up before the presses, so that the event isn't missed if the page opens before the
        // last line waits for it.
        var shown = When(PAGE_CYCLE_BATTLE, EVENT_CYCLE_BATTLE_SHOW_END);
        yield return Said();
        if (IsThere(PAGE_GOAL_PANEL_UI, DATA_GOAL_PANEL_GOTO_CYCLE_BATTLE_BUTTON))
            yield return Press(PAGE_GOAL_PANEL_UI, DATA_GOAL_PANEL_GOTO_CYCLE_BATTLE_BUTTON, TakeOver(PAGE_GOAL_PANEL_UI, EVENT_GOAL_PANEL_CLICK_GOTO_CYCLE_BTN));
        yield return OpenMenu(MenuHelper.LowerMenu);
        yield return Press(PAGE_MAIN, DATA_MAIN_CYCLE_BATTLE_BUTTON, EVENT_MAIN_CLICK_CYCLE_BATTLE_BUTTON);
        yield return shown;
        FoldMenus();
    }
}
