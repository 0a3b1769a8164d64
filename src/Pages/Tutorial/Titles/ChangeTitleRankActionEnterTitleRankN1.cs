namespace Hufu.Pages.Tutorial;

/// <summary>From the quests of the city hall to the ranks.</summary>
public sealed class ChangeTitleRankActionEnterTitleRankN1() : TitleWay(
    "PageCityCityHallQuest", "CityCityHallTitleBtn", "on_city_city_hall_quest_card_click_title_button");
