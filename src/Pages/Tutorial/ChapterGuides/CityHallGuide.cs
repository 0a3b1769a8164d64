using static Hufu.Game.Core.Const.TutorialChapter;

namespace Hufu.Pages.Tutorial;

/// <summary>Waits for the city, for a quest.</summary>
public sealed class ChapterActionQuestMainUI() : ChapterActionBase(
    null, ("PageCity", CHAPTER_QUEST_CITY_PAGE), Light.None, ("PageCity", CHAPTER_QUEST_CITY_PAGE));

/// <summary>The city hall.</summary>
public sealed class ChapterActionQuestCity() : ChapterActionBase(
    ("PageCity", CHAPTER_QUEST_CITY_PAGE), ("PageCity", CHAPTER_QUEST_CITY_HALL), Light.Ring);

/// <summary>Waits for the entry of the hall.</summary>
public sealed class ChapterActionQuestDialogue() : ChapterActionBase(null, ("PageCityCityHallEntry", CHAPTER_RANK_DIALOGUE_END), Light.None);

/// <summary>The quests.</summary>
public sealed class ChapterActionQuestEntry() : ChapterActionBase(
    ("PageCityCityHallEntry", CHAPTER_QUEST_CITY_HALL), ("PageCityCityHallEntry", CHAPTER_QUEST_CITY_ENTRY), Light.Frame);

/// <summary>Waits for the city, for a rank.</summary>
public sealed class ChapterActionRankMainUI() : ChapterActionBase(
    null, ("PageCity", CHAPTER_RANK_MAIN_UI), Light.None, ("PageCity", CHAPTER_RANK_PAGE_CITY));

/// <summary>The city hall.</summary>
public sealed class ChapterActionRankCityPage() : ChapterActionBase(
    ("PageCity", CHAPTER_RANK_PAGE_CITY), ("PageCity", CHAPTER_RANK_PAGE_CITY), Light.Ring);

/// <summary>The city hall, from the map.</summary>
public sealed class ChapterActionRankWorld() : ChapterActionBase(
    ("PageCity", CHAPTER_RANK_PAGE_CITY), ("PageCity", CHAPTER_RANK_PAGE_CITY), Light.Ring);

/// <summary>Waits for the entry of the hall.</summary>
public sealed class ChapterActionRankDialogue() : ChapterActionBase(null, ("PageCityCityHallEntry", CHAPTER_RANK_DIALOGUE_END), Light.None);

/// <summary>The ranks.</summary>
public sealed class ChapterActionRankCityHall() : ChapterActionBase(
    ("PageCityCityHallEntry", CHAPTER_RANK_DIALOGUE_END), ("PageCityCityHallEntry", CHAPTER_RANK_PAGE_CITY_HALL_END), Light.Frame);
