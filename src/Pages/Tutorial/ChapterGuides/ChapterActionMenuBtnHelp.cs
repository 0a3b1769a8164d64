using static Hufu.Game.Core.Const.TutorialChapter;

namespace Hufu.Pages.Tutorial;

/// <summary>The button that unfolds the main screen's menu, unless the menu is open.</summary>
public sealed class ChapterActionMenuBtnHelp() : ChapterActionBase(
    ("PageMain", CHAPTER_MENU_BTN_DATA), ("PageMain", CHAPTER_MENU_BTN_SHOW), Light.Ring)
{
    protected override bool IsPassed => Find(("PageMain", CHAPTER_MENU_BTN_DATA)) == null;
}
