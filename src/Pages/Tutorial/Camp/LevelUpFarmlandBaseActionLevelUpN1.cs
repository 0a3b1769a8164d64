using Hufu.Engine;
using NetMsg;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which the player upgrades the fields. The fields are in the valley, with the other buildings that produce resources.</summary>
public sealed class LevelUpFarmlandBaseActionLevelUpN1() : LevelUpBuilding(CampType.FarmlandCamp, DATA_CAMP_FARMLAND_BUTTON, EVENT_CAMP_CLICK_CAMP_FARMLAND_BUTTON)
{
    protected override IEnumerator<Wait> Guide()
    {
        if (!IsThere(Page, DATA_CAMP_FARMLAND_BUTTON))
            yield return Press(Page, DATA_CAMP_RESOURCE_BUTTON, When(Page, EVENT_CAMP_SHOW_RESOURCE_PANEL_SHOW_END));
        yield return Wait.For(base.Guide());
        if (IsThere(Page, DATA_CAMP_RESOURCE_PANEL_CLOSE_BUTTON))
            yield return Press(Page, DATA_CAMP_RESOURCE_PANEL_CLOSE_BUTTON, EVENT_CAMP_CLOSE_RESOURCE_PANEL);
    }
}
