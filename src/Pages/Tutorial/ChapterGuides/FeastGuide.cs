using static Hufu.Game.Core.Const.TutorialChapter;

namespace Hufu.Pages.Tutorial;

/// <summary>The menu in which feasts stand.</summary>
public sealed class ChapterActionFeastMainUI() : ChapterActionBase(
    ("PageMain", CHAPTER_FEAST_MAIN_UI), ("PageMain", CHAPTER_FEAST_MAIN_UI), Light.Ring, ("PageMain", CHAPTER_FEAST_GRID));

/// <summary>The feasts.</summary>
public sealed class ChapterActionFeastGrid() : ChapterActionBase(
    ("PageMain", CHAPTER_FEAST_GRID), ("PageTavernFeastUI", CHAPTER_FEAST_GRID), Light.Frame);

/// <summary>The invitation that wins a hero.</summary>
public sealed class ChapterActionFeastUI() : ChapterActionBase(
    ("PageTavernFeastUI", CHAPTER_FEAST_START_BTN), ("PageTavernFeastUI", CHAPTER_FEAST_START_BTN), Light.Frame);
