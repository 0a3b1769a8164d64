/*
 * Chains three presses, each on something that the press before it has made ready, and reports
 * once the round has led out into the world.
 */
using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialChapter;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which the player selects the first difficulty and rides to the first enemy.</summary>
public sealed class ChpaterGotoCycleBattleRoundN1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        var isOut = When(PAGE_CYCLE_BATTLE_ROUND, EVENT_CYCLE_BATTLE_ROAD_ENTER_WORLD);
        yield return Said();
        yield return Press(PAGE_CYCLE_BATTLE, DATA_CYCLE_BATTLE_DIFFICULTY_BTN_1, EVENT_CYCLE_BATTLE_CLICK_DIFF_BTN_1);
        // Waits for the round's page to be shown, not just for the click, because the next press
        // needs a button on that page.
        yield return Press(PAGE_CYCLE_BATTLE, CHAPTER_CYCLEBATTLE_PAGE_BUTTON, When(PAGE_CYCLE_BATTLE_ROUND, EVENT_CYCLE_BATTLE_ROAD_SHOW_END));
        yield return Press(PAGE_CYCLE_BATTLE_ROUND, DATA_CYCLE_BATTLE_ROAD_START_BTN, EVENT_CYCLE_BATTLE_ROAD_CLICK_START_BTN);
        yield return isOut;
        yield return Report();
    }
}
