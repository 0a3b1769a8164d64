using Hufu.Engine;
using Hufu.Game.Tutorial;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>A building of the camp is raised by a level. The player waits for it on the spot: the first levels take seconds.</summary>
/// <param name="kind">Which building.</param>
/// <param name="button">Its name on the camp's page.</param>
/// <param name="clicked">The event of a tap on it.</param>
public abstract class LevelUpBuilding(CampType kind, string button, string clicked) : GuideStep
{
    protected const string Page = PAGE_CAMP;

    /// <summary>The building's buttons come out around it.</summary>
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

        // The rest of that page can be used meanwhile. A player who closes it begins the row again.
        Free(true);
        IsPatient = false;
        yield return PressAndReport(PAGE_CAMP_LEVEL_UP, DATA_CAMP_LEVEL_UP_UI_LEVEL_UP_BUTTON, EVENT_CAMP_LEVELUP_CLICK_LEVEL_UP_BUTTON);
        Free(false);
        IsPatient = true;
        yield return raised;
        IsPatient = false;
    }
}
