/*
 * Ends at once if the page of offices is already there; otherwise waits for the talk, then the
 * press, then the end of the page's opening.
 */
using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Guides the player from the page of ranks to the page of offices.</summary>
public sealed class ChangeTitleRankGetRankN1 : GuideStep
{
    internal const string OfficePage = PAGE_CITY_CITY_HALL_TITLE_TITLE;

    protected override IEnumerator<Wait> Guide()
    {
        if (IsThere(OfficePage, DATA_CITY_HALL_TITLE_TITLE_TOP_WIDGET))
            yield break;
        // Created before the press that opens the page, so that the event isn't missed.
        var shown = When(OfficePage, EVENT_CITY_CITY_HALL_TITLE_TITLE_SHOW_END);
        yield return Said();
        yield return Press(TitleWay.RankPage, DATA_CITY_HALL_TITLE_RANK_APPLYING_BONUS_BTN, EVENT_CITY_CITY_HALL_TITLE_RANK_CLICK_BONUS_TITLE_BUTTON);
        yield return shown;
    }
}
