using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Leads from one of the hall's pages to the page of ranks, unless the player is there.</summary>
public abstract class TitleWay(string page, string button, string pressed) : GuideStep
{
    internal const string RankPage = PAGE_CITY_CITY_HALL_TITLE_RANK;

    protected override IEnumerator<Wait> Guide()
    {
        if (!IsThere(RankPage, DATA_CITY_HALL_TITLE_RANK_CHANGE_TITLE_BUTTON) && !IsUp(ChangeTitleRankGetRankN1.OfficePage))
            yield return PressInto(page, button, pressed, When(RankPage, EVENT_CITY_CITY_HALL_TITLE_RANK_SHOW_END));
    }
}
