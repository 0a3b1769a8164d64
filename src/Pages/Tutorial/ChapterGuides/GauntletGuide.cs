using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialChapter;

namespace Hufu.Pages.Tutorial;

/// <summary>The menu in which the gauntlet stands.</summary>
public sealed class ChapterActionCycleBattleMainUI() : ChapterActionBase(
    (PAGE_MAIN, CHAPTER_CYCLEBATTLE_MAIN_UI), (PAGE_MAIN, CHAPTER_CYCLEBATTLE_MAIN_UI_BUTTON), Light.Ring, (PAGE_MAIN, CHAPTER_CYCLEBATTLE_MAIN_UI_BUTTON));

/// <summary>The gauntlet.</summary>
public sealed class ChapterActionCycleBattleGrid() : ChapterActionBase(
    (PAGE_MAIN, CHAPTER_CYCLEBATTLE_MAIN_UI_BUTTON), (PAGE_CYCLE_BATTLE, CHAPTER_CYCLEBATTLE_PAGE), Light.Frame);

/// <summary>The way in, until it was tapped.</summary>
public sealed class ChapterActionCycleBattleUIButton() : ChapterActionBase(
    (PAGE_CYCLE_BATTLE, CHAPTER_CYCLEBATTLE_PAGE_BUTTON), (PAGE_CYCLE_BATTLE, CHAPTER_CYCLEBATTLE_PAGE_BUTTON), Light.Frame);

/// <summary>The way in, until its round is shown.</summary>
public sealed class ChapterActionCycleBattleUI() : ChapterActionBase(
    (PAGE_CYCLE_BATTLE, CHAPTER_CYCLEBATTLE_PAGE_BUTTON), (PAGE_CYCLE_BATTLE_ROUND, CHAPTER_CYCLEBATTLE_ROUND_PAGE), Light.Frame,
    passed: (PAGE_CYCLE_BATTLE_ROUND, CHAPTER_CYCLEBATTLE_ROUND_PAGE), isOptional: true);
