using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialChapter;

namespace Hufu.Pages.Tutorial;

/// <summary>Points at the button to the camp.</summary>
public sealed class ChapterActionAdvantureMainUI() : ChapterActionBase(
    (PAGE_MAIN, CHAPTER_ADVANTURE_MAIN_UI), (PAGE_MAIN, CHAPTER_ADVANTURE_MAIN_UI), Light.Ring, (PAGE_CAMP, CHAPTER_ADVANTURE_CAMP));

/// <summary>Points at the adventures in the camp.</summary>
public sealed class ChapterActionAdvantureCamp() : ChapterActionBase(
    (PAGE_CAMP, CHAPTER_ADVANTURE_CAMP), (PAGE_ADVANTURE_UI, CHAPTER_ADVANTURE_CAMP), Light.Ring);

/// <summary>Points at the button that starts the search for an adventure.</summary>
public sealed class ChapterActionAdvanturePanelUI() : ChapterActionBase(
    (PAGE_ADVANTURE_UI, CHAPTER_ADVANTURE_PANEL_UI), (PAGE_ADVANTURE_UI, CHAPTER_ADVANTURE_PANEL_UI), Light.Frame);
