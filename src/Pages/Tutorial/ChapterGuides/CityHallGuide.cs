using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialChapter;

namespace Hufu.Pages.Tutorial;

/// <summary>First step of the lesson about quests: waits until the player has entered a city.</summary>
public sealed class ChapterActionQuestMainUI() : ChapterActionBase(
    null, (PAGE_CITY, CHAPTER_QUEST_CITY_PAGE), Light.None, (PAGE_CITY, CHAPTER_QUEST_CITY_PAGE));

/// <summary>Points at the city hall.</summary>
public sealed class ChapterActionQuestCity() : ChapterActionBase(
    (PAGE_CITY, CHAPTER_QUEST_CITY_PAGE), (PAGE_CITY, CHAPTER_QUEST_CITY_HALL), Light.Ring);

/// <summary>Waits until the first page of the city hall is open.</summary>
public sealed class ChapterActionQuestDialogue() : ChapterActionBase(null, (PAGE_CITY_CITY_HALL_ENTRY, CHAPTER_RANK_DIALOGUE_END), Light.None);

/// <summary>Points at the button to the quests.</summary>
public sealed class ChapterActionQuestEntry() : ChapterActionBase(
    (PAGE_CITY_CITY_HALL_ENTRY, CHAPTER_QUEST_CITY_HALL), (PAGE_CITY_CITY_HALL_ENTRY, CHAPTER_QUEST_CITY_ENTRY), Light.Frame);

/// <summary>First step of the lesson about ranks: waits until the player has entered a city.</summary>
public sealed class ChapterActionRankMainUI() : ChapterActionBase(
    null, (PAGE_CITY, CHAPTER_RANK_MAIN_UI), Light.None, (PAGE_CITY, CHAPTER_RANK_PAGE_CITY));

/// <summary>Points at the city hall.</summary>
public sealed class ChapterActionRankCityPage() : ChapterActionBase(
    (PAGE_CITY, CHAPTER_RANK_PAGE_CITY), (PAGE_CITY, CHAPTER_RANK_PAGE_CITY), Light.Ring);

/// <summary>Points at the city hall, if the lesson began on the world map.</summary>
public sealed class ChapterActionRankWorld() : ChapterActionBase(
    (PAGE_CITY, CHAPTER_RANK_PAGE_CITY), (PAGE_CITY, CHAPTER_RANK_PAGE_CITY), Light.Ring);

/// <summary>Waits until the first page of the city hall is open.</summary>
public sealed class ChapterActionRankDialogue() : ChapterActionBase(null, (PAGE_CITY_CITY_HALL_ENTRY, CHAPTER_RANK_DIALOGUE_END), Light.None);

/// <summary>Points at the button that opens the page about ranks.</summary>
public sealed class ChapterActionRankCityHall() : ChapterActionBase(
    (PAGE_CITY_CITY_HALL_ENTRY, CHAPTER_RANK_DIALOGUE_END), (PAGE_CITY_CITY_HALL_ENTRY, CHAPTER_RANK_PAGE_CITY_HALL_END), Light.Frame);
