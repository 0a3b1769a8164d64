using static Hufu.Game.Core.Const.TutorialChapter;

namespace Hufu.Pages.Tutorial;

/// <summary>The way to the camp.</summary>
public sealed class ChapterActionAdvantureMainUI() : ChapterActionBase(
    ("PageMain", CHAPTER_ADVANTURE_MAIN_UI), ("PageMain", CHAPTER_ADVANTURE_MAIN_UI), Light.Ring, ("PageCamp", CHAPTER_ADVANTURE_CAMP));

/// <summary>The place of adventures in the camp.</summary>
public sealed class ChapterActionAdvantureCamp() : ChapterActionBase(
    ("PageCamp", CHAPTER_ADVANTURE_CAMP), ("PageAdvantureUI", CHAPTER_ADVANTURE_CAMP), Light.Ring);

/// <summary>The question that brings an adventure.</summary>
public sealed class ChapterActionAdvanturePanelUI() : ChapterActionBase(
    ("PageAdvantureUI", CHAPTER_ADVANTURE_PANEL_UI), ("PageAdvantureUI", CHAPTER_ADVANTURE_PANEL_UI), Light.Frame);
