using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>From the main screen over the list of heroes to the page on which the player's first hero gets a star.</summary>
public sealed class StarUpSelHeroActionShowPanel : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (IsUp("PageStarUp") || StarUpSelHeroActionStarUpN1.HasRisen)
            yield break;
        var placed = When("PageHeroList", "on_hero_list_update_hero_position");
        var shown = When("PageStarUp", "on_star_up_show_end");
        OpenMenus();
        yield return Press("PageMain", "MainHeroButton", "on_main_click_hero_button", Light.Ring);
        FoldMenus();
        yield return placed;
        yield return Press("PageHeroList", "HeroListHeroCardButton", "on_hero_list_hero_hero_button");
        yield return Press("PageHeroInfo", "HeroInfoStarUpButton", "on_hero_info_star_up_button");
        yield return shown;
    }
}
