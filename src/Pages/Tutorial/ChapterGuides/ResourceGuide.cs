using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialChapter;

namespace Hufu.Pages.Tutorial;

/// <summary>Points at the button that searches for resource points.</summary>
public sealed class ChapterActionForceResourceMainUI() : ChapterActionBase(
    (PAGE_MINI_MAP, CHAPTER_FORCERESOURCE_MAIN_UI), (PAGE_MINI_MAP, CHAPTER_FORCERESOURCE_MAIN_UI), Light.Ring);
