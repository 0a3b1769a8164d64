using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Guides the player from a page of the city hall to the page of ranks, unless they are already there.</summary>
public abstract class TitleWay(string page, string button, string pressed) : GuideStep
{
    internal const string RankPage = PAGE_CITY_CITY_HALL_TITLE_RANK;

    protected override IEnumerator<Wait> Guide()
    {
        if (!IsThere(RankPage, DATA_CITY_HALL_TITLE_RANK_CHANGE_TITLE_BUTTON) && !IsUp(ChangeTitleRankGetRankN1.OfficePage))
            yield return PressInto(page, button, pressed, When(RankPage, EVENT_CITY_CITY_HALL_TITLE_RANK_SHOW_END));
    }
}
