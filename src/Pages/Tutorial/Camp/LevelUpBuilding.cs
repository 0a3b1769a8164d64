using Hufu.Engine;
using Hufu.Game.Tutorial;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// Base of the steps in which the player upgrades a building of the camp. The step waits until the upgrade is done, because the first levels take
/// only seconds.
/// </summary>
/// <param name="kind">Type of the building.</param>
/// <param name="button">Name under which the camp's page registers the building's button.</param>
/// <param name="clicked">Event that reports a tap on the building.</param>
public abstract class LevelUpBuilding(CampType kind, string button, string clicked) : GuideStep
{
    protected const string Page = PAGE_CAMP;

    /// <summary>Seconds from the tap on the building until the buttons around it are visible.</summary>
    private const float ButtonsComeOut = 0.7f;

    protected override IEnumerator<Wait> Guide()
    {
        if (Player.CampData.CampStates.TryGetValue(kind, out var state) && (state.Level > 1 || state.LeftTime > 0))
        {
            yield return Report();
            yield break;
        }

        yield return Press(Page, button, clicked);
        yield return Wait.Seconds(ButtonsComeOut);
        yield return Press(Page, DATA_CAMP_LEVEL_UP_BUTTON, When(PAGE_CAMP_LEVEL_UP, EVENT_CAMP_CLICK_LEVEL_UP_BUTTON), Light.Ring);
        var raised = When(Page, EVENT_CAMP_LEVEL_UP_SFX_CALLBACK);

        // Allow taps on the whole page, so that the player can look around before they press the button. If they close the page, the current section
        // of the tutorial starts again.
        Free(true);
        IsPatient = false;
        yield return PressAndReport(PAGE_CAMP_LEVEL_UP, DATA_CAMP_LEVEL_UP_UI_LEVEL_UP_BUTTON, EVENT_CAMP_LEVELUP_CLICK_LEVEL_UP_BUTTON);
        Free(false);
        IsPatient = true;
        yield return raised;
        IsPatient = false;
    }
}
