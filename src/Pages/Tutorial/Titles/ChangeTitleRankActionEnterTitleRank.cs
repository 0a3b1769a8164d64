namespace Hufu.Pages.Tutorial;

/// <summary>From the entry of the city hall to the ranks.</summary>
public class ChangeTitleRankActionEnterTitleRank() : TitleWay(
    "PageCityCityHallEntry", "CityHallEntryPromoteButton", "on_city_city_hall_entry_click_promote_button");
