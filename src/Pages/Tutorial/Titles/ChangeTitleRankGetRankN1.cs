using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>From the ranks to the offices.</summary>
public sealed class ChangeTitleRankGetRankN1 : GuideStep
{
    internal const string OfficePage = "PageCityCityHallTitleTitle";

    protected override IEnumerator<Wait> Guide()
    {
        if (IsThere(OfficePage, "data_city_hall_title_title_widget"))
            yield break;
        var shown = When(OfficePage, "on_city_city_hall_title_title_show_end");
        yield return Said();
        yield return Press(TitleWay.RankPage, "data_city_hall_title_rank_applying_bonus_btn", "on_city_city_hall_title_rank_click_Bonus_button");
        yield return shown;
    }
}
