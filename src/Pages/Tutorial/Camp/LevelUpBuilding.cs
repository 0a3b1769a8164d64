using Hufu.Engine;
using Hufu.Game.Tutorial;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>A building of the camp is raised by a level. The builders need some seconds, in which the guide goes on beside them.</summary>
/// <param name="kind">Which building.</param>
/// <param name="button">Its name on the camp's page.</param>
/// <param name="clicked">The event of a tap on it.</param>
public abstract class LevelUpBuilding(CampType kind, string button, string clicked) : GuideStep
{
    protected const string Page = PAGE_CAMP;

    protected override IEnumerator<Wait> Guide()
    {
        if (Player.CampData.CampStates.TryGetValue(kind, out var state) && (state.Level > 1 || state.LeftTime > 0))
        {
            yield return Report();
            yield break;
        }

        // The player may take in what the camp has yielded whenever he sees it.
        yield return PressAny(() => Shown(Page, button, DATA_CAMP_MONEY_NODE_BUTTON, DATA_CAMP_PROVISIONS_NODE_BUTTON), When(Page, clicked));
        yield return Press(Page, DATA_CAMP_LEVEL_UP_BUTTON, When(PAGE_CAMP_LEVEL_UP, EVENT_CAMP_CLICK_LEVEL_UP_BUTTON), Light.Ring);
        yield return PressAndReport(PAGE_CAMP_LEVEL_UP, DATA_CAMP_LEVEL_UP_UI_LEVEL_UP_BUTTON, EVENT_CAMP_LEVELUP_CLICK_LEVEL_UP_BUTTON);
        yield return Uncovered();
    }
}
