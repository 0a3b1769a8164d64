/*
 * Ends at once in the camp city; otherwise finishes with RideTo, after a prelude that depends on
 * where the player is: a spoken line when standing still outside a city, or a press of the quest
 * button inside another one.
 */
using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.World;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Leads the player back to the city of their camp, from another city or from the road.</summary>
public sealed class SubmitSecondQuestActionGoHome : WayStep
{
    protected override bool SpeaksAtOnce => false;

    protected override IEnumerator<Wait> Guide()
    {
        if (Player.CurrentCityId == Player.CampCityId)
            yield break;
        // An id below 1 counts as being outside any city. A player who is already moving there
        // matches neither branch and goes straight to RideTo.
        if (Player.CurrentCityId < 1 && WorldManager.Player is { IsMoving: false })
        {
            Pages.hidePage(PAGE_DIALOG);
            yield return Speak();
        }
        else if (Player.CurrentCityId > 0 && TutorialSystem.Instance.GetData(PAGE_MAIN, DATA_MAIN_COUNTRY_TASK_BUTTON) is { ActiveInTree: true })
        {
            yield return Press(PAGE_MAIN, DATA_MAIN_COUNTRY_TASK_BUTTON, EVENT_QUEST_SHORT_CUT_QUEST_CLICK_SUBMIT_BUTTON);
        }

        yield return Wait.For(RideTo(Player.CampCityId));
    }
}
