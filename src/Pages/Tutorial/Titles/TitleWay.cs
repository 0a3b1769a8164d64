using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>Leads from one of the hall's pages to the page of ranks, unless the player is there.</summary>
public abstract class TitleWay(string page, string button, string pressed) : GuideStep
{
    internal const string RankPage = "PageCityCityHallTitleRank";

    protected override IEnumerator<Wait> Guide()
    {
        if (!IsThere(RankPage, "CityHallTitleRankChangeTitleButton"))
            yield return PressInto(page, button, pressed, When(RankPage, "on_city_city_hall_title_rank_show_end"));
    }
}
