using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Guides the player from the page with the court offices back to the city.</summary>
public sealed class ChangeTitleRankGetRankBackToCityN1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        var outside = When(PAGE_CITY, EVENT_CITY_CLICK_ENTER_CITY_HALL);
        yield return Press(ChangeTitleRankGetRankN1.OfficePage, DATA_CITY_HALL_TITLE_TITLE_TITLE_BACK_BTN, EVENT_CITY_CITY_HALL_TITLE_TITLE_CLICK_BACK_BTN);
        LeaveBuilding();
        yield return outside;
    }
}
