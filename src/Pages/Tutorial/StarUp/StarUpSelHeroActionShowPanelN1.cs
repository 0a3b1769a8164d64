/*
 * Makes an announcement, then has the player open the hero list through the lower menu, and ends
 * when the list reports its hero position event.
 */
using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Tells the player that heroes can be trained, and opens the list of heroes.</summary>
public sealed class StarUpSelHeroActionShowPanelN1 : GuideStep
{
    private const int Teaching = 5;

    protected override IEnumerator<Wait> Guide()
    {
        // Created before the announcement and the press, so an event raised while the menus are
        // still folding is not missed.
        var placed = When(PAGE_HERO_LIST, EVENT_HERO_LIST_USE_EXP_BOOK_HERO_POSITION);
        yield return Announce(Teaching);
        yield return OpenMenu(MenuHelper.LowerMenu, pause: 0.2f);
        yield return Press(PAGE_MAIN, DATA_MAIN_HERO_BUTTON, EVENT_MAIN_CLICK_HERO_BUTTON, Light.Ring);
        FoldMenus();
        yield return placed;
    }
}
