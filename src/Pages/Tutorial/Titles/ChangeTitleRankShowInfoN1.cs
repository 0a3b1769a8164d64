using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Explains the display of the player's rank above the quests. A tap on it opens the page of ranks.</summary>
public sealed class ChangeTitleRankShowInfoN1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (IsThere(TitleWay.RankPage, DATA_CITY_HALL_TITLE_RANK_CHANGE_TITLE_BUTTON))
            yield break;
        var shown = When(TitleWay.RankPage, EVENT_CITY_CITY_HALL_TITLE_RANK_SHOW_END);
        yield return Explain(PAGE_CITY_CITY_HALL_QUEST, DATA_CITY_HALL_TITLE_ROOT);
        yield return Press(PAGE_CITY_CITY_HALL_QUEST, DATA_CITY_HALL_TITLE_BTN, EVENT_CITY_CITY_HALL_QUEST_CARD_CLICK_TITLE_BUTTON);
        yield return shown;
    }
}
