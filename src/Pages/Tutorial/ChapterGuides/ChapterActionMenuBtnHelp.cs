using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialChapter;

namespace Hufu.Pages.Tutorial;

/// <summary>Points at the button that unfolds the menu of the main screen, if the menu is folded.</summary>
public sealed class ChapterActionMenuBtnHelp() : ChapterActionBase(
    (PAGE_MAIN, CHAPTER_MENU_BTN_DATA), (PAGE_MAIN, CHAPTER_MENU_BTN_SHOW), Light.Ring)
{
    protected override bool IsPassed => Find((PAGE_MAIN, CHAPTER_MENU_BTN_DATA)) == null;
}
