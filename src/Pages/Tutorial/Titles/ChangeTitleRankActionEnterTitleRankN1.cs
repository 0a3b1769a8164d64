using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Guides the player from the city hall's quest page to the page that shows their noble rank.</summary>
public sealed class ChangeTitleRankActionEnterTitleRankN1() : TitleWay(
    PAGE_CITY_CITY_HALL_QUEST, DATA_CITY_HALL_TITLE_BTN, EVENT_CITY_CITY_HALL_QUEST_CARD_CLICK_TITLE_BUTTON);
