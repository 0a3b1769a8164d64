using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>Tells what the plate over the quests says about the player's rank, then leads through it to the ranks.</summary>
public sealed class ChangeTitleRankShowInfoN1 : GuideStep
{
    private const string Page = "PageCityCityHallQuest";

    protected override IEnumerator<Wait> Guide()
    {
        if (IsThere(TitleWay.RankPage, "CityHallTitleRankChangeTitleButton"))
            yield break;
        var shown = When(TitleWay.RankPage, "on_city_city_hall_title_rank_show_end");
        yield return Explain(Page, "CityCityHallTitleRoot");
        yield return Press(Page, "CityCityHallTitleBtn", "on_city_city_hall_quest_card_click_title_button");
        yield return shown;
    }
}
