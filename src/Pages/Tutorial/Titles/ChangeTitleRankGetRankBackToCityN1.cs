using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>From the offices out into the city.</summary>
public sealed class ChangeTitleRankGetRankBackToCityN1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        var outside = When("PageCity", "on_city_click_enter_city_hall");
        yield return Press(ChangeTitleRankGetRankN1.OfficePage, "data_city_hall_title_title_back_btn", "on_city_city_hall_title_title_click_back_btn");
        LeaveBuilding();
        yield return outside;
    }
}
