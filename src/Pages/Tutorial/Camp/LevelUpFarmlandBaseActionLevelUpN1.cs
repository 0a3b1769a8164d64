using Hufu.Engine;
using Hufu.Game.Tutorial;
using NetMsg;

namespace Hufu.Pages.Tutorial;

/// <summary>The fields, which lie in the valley with all that the camp yields.</summary>
public sealed class LevelUpFarmlandBaseActionLevelUpN1() : LevelUpBuilding(CampType.FarmlandCamp, "campFarmlandButton", "on_camp_click_camp_farmland_button")
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return Press(Page, "campResourceButton", When(Page, "on_camp_show_resource_panel_shoe_end"));
        yield return Wait.For(base.Guide());
        yield return Press(Page, "campResourcePanelCloseBtn", "on_camp_close_resource_panel");
    }
}
