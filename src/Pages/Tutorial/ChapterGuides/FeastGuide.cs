using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialChapter;

namespace Hufu.Pages.Tutorial;

/// <summary>Points at the menu button of the main screen.</summary>
public sealed class ChapterActionFeastMainUI() : ChapterActionBase(
    (PAGE_MAIN, CHAPTER_FEAST_MAIN_UI), (PAGE_MAIN, CHAPTER_FEAST_MAIN_UI), Light.Ring, (PAGE_MAIN, CHAPTER_FEAST_GRID));

/// <summary>Points at the button that opens the page for recruiting random heroes.</summary>
public sealed class ChapterActionFeastGrid() : ChapterActionBase(
    (PAGE_MAIN, CHAPTER_FEAST_GRID), (PAGE_TAVERN_FEAST_UI, CHAPTER_FEAST_GRID), Light.Frame);

/// <summary>Points at the button for drawing a random hero from a pool.</summary>
public sealed class ChapterActionFeastUI() : ChapterActionBase(
    (PAGE_TAVERN_FEAST_UI, CHAPTER_FEAST_START_BTN), (PAGE_TAVERN_FEAST_UI, CHAPTER_FEAST_START_BTN), Light.Frame);
