using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialChapter;

namespace Hufu.Pages.Tutorial;

/// <summary>Waits for the city, for a quest.</summary>
public sealed class ChapterActionQuestMainUI() : ChapterActionBase(
    null, (PAGE_CITY, CHAPTER_QUEST_CITY_PAGE), Light.None, (PAGE_CITY, CHAPTER_QUEST_CITY_PAGE));

/// <summary>The city hall.</summary>
public sealed class ChapterActionQuestCity() : ChapterActionBase(
    (PAGE_CITY, CHAPTER_QUEST_CITY_PAGE), (PAGE_CITY, CHAPTER_QUEST_CITY_HALL), Light.Ring);

/// <summary>Waits for the entry of the hall.</summary>
public sealed class ChapterActionQuestDialogue() : ChapterActionBase(null, (PAGE_CITY_CITY_HALL_ENTRY, CHAPTER_RANK_DIALOGUE_END), Light.None);

/// <summary>The quests.</summary>
public sealed class ChapterActionQuestEntry() : ChapterActionBase(
    (PAGE_CITY_CITY_HALL_ENTRY, CHAPTER_QUEST_CITY_HALL), (PAGE_CITY_CITY_HALL_ENTRY, CHAPTER_QUEST_CITY_ENTRY), Light.Frame);

/// <summary>Waits for the city, for a rank.</summary>
public sealed class ChapterActionRankMainUI() : ChapterActionBase(
    null, (PAGE_CITY, CHAPTER_RANK_MAIN_UI), Light.None, (PAGE_CITY, CHAPTER_RANK_PAGE_CITY));

/// <summary>The city hall.</summary>
public sealed class ChapterActionRankCityPage() : ChapterActionBase(
    (PAGE_CITY, CHAPTER_RANK_PAGE_CITY), (PAGE_CITY, CHAPTER_RANK_PAGE_CITY), Light.Ring);

/// <summary>The city hall, from the map.</summary>
public sealed class ChapterActionRankWorld() : ChapterActionBase(
    (PAGE_CITY, CHAPTER_RANK_PAGE_CITY), (PAGE_CITY, CHAPTER_RANK_PAGE_CITY), Light.Ring);

/// <summary>Waits for the entry of the hall.</summary>
public sealed class ChapterActionRankDialogue() : ChapterActionBase(null, (PAGE_CITY_CITY_HALL_ENTRY, CHAPTER_RANK_DIALOGUE_END), Light.None);

/// <summary>The ranks.</summary>
public sealed class ChapterActionRankCityHall() : ChapterActionBase(
    (PAGE_CITY_CITY_HALL_ENTRY, CHAPTER_RANK_DIALOGUE_END), (PAGE_CITY_CITY_HALL_ENTRY, CHAPTER_RANK_PAGE_CITY_HALL_END), Light.Frame);
