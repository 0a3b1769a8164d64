using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialChapter;

namespace Hufu.Pages.Tutorial;

/// <summary>The button that unfolds the main screen's menu, unless the menu is open.</summary>
public sealed class ChapterActionMenuBtnHelp() : ChapterActionBase(
    (PAGE_MAIN, CHAPTER_MENU_BTN_DATA), (PAGE_MAIN, CHAPTER_MENU_BTN_SHOW), Light.Ring)
{
    protected override bool IsPassed => Find((PAGE_MAIN, CHAPTER_MENU_BTN_DATA)) == null;
}
