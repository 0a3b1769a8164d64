using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// Step in which the player opens the description of an office. The tutorial points at the second or the last office of the rank, chosen at random.
/// </summary>
public sealed class ChangeTitleRankGetRankShowTitleN1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        const string page = ChangeTitleRankGetRankN1.OfficePage;
        var shown = When(page, EVENT_CITY_CITY_HALL_TITLE_TITLE_INFO_PANEL_SHOW_END);
        var office = Chance.Any.Next(2) == 0 ? DATA_CITY_HALL_TITLE_TITLE_TITLE_1 : DATA_CITY_HALL_TITLE_TITLE_TITLE_2;
        yield return Press(page, office, EVENT_CITY_CITY_HALL_TITLE_TITLE_CLICK_TITLE_BTN);
        yield return shown;
    }
}
