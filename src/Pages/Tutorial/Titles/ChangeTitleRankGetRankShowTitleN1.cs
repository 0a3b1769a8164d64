using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>The player looks at one of the first two offices.</summary>
public sealed class ChangeTitleRankGetRankShowTitleN1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        const string page = ChangeTitleRankGetRankN1.OfficePage;
        var shown = When(page, EVENT_CITY_CITY_HALL_TITLE_TITLE_INFO_PANEL_SHOW_END);
        yield return Press(page, $"data_city_hall_title_title_title_{Chance.Any.Next(1, 3)}", EVENT_CITY_CITY_HALL_TITLE_TITLE_CLICK_TITLE_BTN);
        yield return shown;
    }
}
