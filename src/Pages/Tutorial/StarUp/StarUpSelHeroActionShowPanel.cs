/*
 * Leads to the star page by whatever part of the route is still ahead: Guide goes straight to the
 * star button if the hero's page is open, and OpeningHero skips the menu if the list is open. It
 * ends at once if the star page is up or any hero already has a star.
 */
using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Guides the player from the main screen to the list of heroes, and on to the page where their first hero gets a star.</summary>
public sealed class StarUpSelHeroActionShowPanel : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (IsUp(PAGE_STAR_UP) || StarUpSelHeroActionStarUpN1.HasRisen)
            yield break;
        // Listen before the presses, so that the event still counts if the page finishes opening
        // before the last press has been handled.
        var shown = When(PAGE_STAR_UP, EVENT_STAR_UP_SHOW_END);
        if (!IsUp(PAGE_HERO_INFO))
            yield return Wait.For(OpeningHero());
        yield return Press(PAGE_HERO_INFO, DATA_HERO_INFO_STAR_UP_BUTTON, EVENT_HERO_INFO_STAR_UP_BUTTON);
        yield return shown;
    }

    private IEnumerator<Wait> OpeningHero()
    {
        if (!IsUp(PAGE_HERO_LIST))
        {
            var placed = When(PAGE_HERO_LIST, EVENT_HERO_LIST_UPDATE_HERO_POSITION);
            yield return OpenMenu(MenuHelper.LowerMenu, pause: 0.2f);
            yield return Press(PAGE_MAIN, DATA_MAIN_HERO_BUTTON, EVENT_MAIN_CLICK_HERO_BUTTON, Light.Ring);
            FoldMenus();
            yield return placed;
        }

        yield return Press(PAGE_HERO_LIST, DATA_HERO_LIST_HERO_CARD_BUTTON, EVENT_HERO_LIST_HERO_HERO_BUTTON);
    }
}
