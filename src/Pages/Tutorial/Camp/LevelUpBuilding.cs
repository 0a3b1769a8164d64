using Hufu.Engine;
using Hufu.Game.Tutorial;
using NetMsg;

namespace Hufu.Pages.Tutorial;

/// <summary>A building of the camp is raised by a level. The builders need some seconds, in which the guide goes on beside them.</summary>
/// <param name="kind">Which building.</param>
/// <param name="button">Its name on the camp's page.</param>
/// <param name="clicked">The event of a tap on it.</param>
public abstract class LevelUpBuilding(CampType kind, string button, string clicked) : GuideStep
{
    protected const string Page = "PageCamp";

    private const string LevelPage = "PageCampLevelUp";

    protected override IEnumerator<Wait> Guide()
    {
        if (Player.CampData.CampStates.TryGetValue(kind, out var state) && (state.Level > 1 || state.LeftTime > 0))
        {
            yield return Report();
            yield break;
        }

        yield return Press(Page, button, clicked);
        yield return Press(Page, "CampLevelUpButton", When(LevelPage, "on_camp_click_level_up_button"), Light.Ring);
        yield return PressAndReport(LevelPage, "CampLevelUpUILevelUpButton", "on_camp_levelup_click_level_up_button");
        yield return Uncovered();
    }
}
