using static Hufu.Game.Core.Const.TutorialChapter;

namespace Hufu.Pages.Tutorial;

/// <summary>The menu in which the gauntlet stands.</summary>
public sealed class ChapterActionCycleBattleMainUI() : ChapterActionBase(
    ("PageMain", CHAPTER_CYCLEBATTLE_MAIN_UI), ("PageMain", CHAPTER_CYCLEBATTLE_MAIN_UI_BUTTON), Light.Ring, ("PageMain", CHAPTER_CYCLEBATTLE_MAIN_UI_BUTTON));

/// <summary>The gauntlet.</summary>
public sealed class ChapterActionCycleBattleGrid() : ChapterActionBase(
    ("PageMain", CHAPTER_CYCLEBATTLE_MAIN_UI_BUTTON), ("PageCycleBattle", CHAPTER_CYCLEBATTLE_PAGE), Light.Frame);

/// <summary>The way in, until it was tapped.</summary>
public sealed class ChapterActionCycleBattleUIButton() : ChapterActionBase(
    ("PageCycleBattle", CHAPTER_CYCLEBATTLE_PAGE_BUTTON), ("PageCycleBattle", CHAPTER_CYCLEBATTLE_PAGE_BUTTON), Light.Frame);

/// <summary>The way in, until its round is shown.</summary>
public sealed class ChapterActionCycleBattleUI() : ChapterActionBase(
    ("PageCycleBattle", CHAPTER_CYCLEBATTLE_PAGE_BUTTON), ("PageCycleBattleRound", CHAPTER_CYCLEBATTLE_ROUND_PAGE), Light.Frame, isOptional: true);
