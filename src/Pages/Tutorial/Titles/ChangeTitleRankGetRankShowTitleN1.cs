using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>The player looks at one of the first two offices.</summary>
public sealed class ChangeTitleRankGetRankShowTitleN1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        const string page = ChangeTitleRankGetRankN1.OfficePage;
        var shown = When(page, "on_city_city_hall_title_title_info_panel_show_end");
        yield return Press(page, $"data_city_hall_title_title_title_{Chance.Any.Next(1, 3)}", "on_city_city_hall_title_title_click_title_btn_end");
        yield return shown;
    }
}
