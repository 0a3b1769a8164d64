using static Hufu.Game.Core.Const.TutorialChapter;

namespace Hufu.Pages.Tutorial;

/// <summary>The search for resource points.</summary>
public sealed class ChapterActionForceResourceMainUI() : ChapterActionBase(
    ("PageMiniMap", CHAPTER_FORCERESOURCE_MAIN_UI), ("PageMiniMap", CHAPTER_FORCERESOURCE_MAIN_UI), Light.Ring);
