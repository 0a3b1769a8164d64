using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Guides the player from the first page of the city hall to the ranks.</summary>
public class ChangeTitleRankActionEnterTitleRank() : TitleWay(
    PAGE_CITY_CITY_HALL_ENTRY, DATA_CITY_HALL_ENTRY_PROMOTE_BUTTON, EVENT_CITY_CITY_HALL_ENTRY_CLICK_PROMOTE_BUTTON);
