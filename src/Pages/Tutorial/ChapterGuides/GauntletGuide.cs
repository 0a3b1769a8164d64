using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialChapter;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// Points at the button that opens the menu of the main screen. The menu contains the button for the gauntlet, a series of battles.
/// </summary>
public sealed class ChapterActionCycleBattleMainUI() : ChapterActionBase(
    (PAGE_MAIN, CHAPTER_CYCLEBATTLE_MAIN_UI), (PAGE_MAIN, CHAPTER_CYCLEBATTLE_MAIN_UI_BUTTON), Light.Ring, (PAGE_MAIN, CHAPTER_CYCLEBATTLE_MAIN_UI_BUTTON));

/// <summary>Points at the menu's button that opens the gauntlet, a series of battles.</summary>
public sealed class ChapterActionCycleBattleGrid() : ChapterActionBase(
    (PAGE_MAIN, CHAPTER_CYCLEBATTLE_MAIN_UI_BUTTON), (PAGE_CYCLE_BATTLE, CHAPTER_CYCLEBATTLE_PAGE), Light.Frame);

/// <summary>Points at the button that enters the gauntlet, until it has been tapped.</summary>
public sealed class ChapterActionCycleBattleUIButton() : ChapterActionBase(
    (PAGE_CYCLE_BATTLE, CHAPTER_CYCLEBATTLE_PAGE_BUTTON), (PAGE_CYCLE_BATTLE, CHAPTER_CYCLEBATTLE_PAGE_BUTTON), Light.Frame);

/// <summary>Points at the button that enters the gauntlet, until the page of the gauntlet's current round is open.</summary>
public sealed class ChapterActionCycleBattleUI() : ChapterActionBase(
    (PAGE_CYCLE_BATTLE, CHAPTER_CYCLEBATTLE_PAGE_BUTTON), (PAGE_CYCLE_BATTLE_ROUND, CHAPTER_CYCLEBATTLE_ROUND_PAGE), Light.Frame,
    passed: (PAGE_CYCLE_BATTLE_ROUND, CHAPTER_CYCLEBATTLE_ROUND_PAGE), isOptional: true);
