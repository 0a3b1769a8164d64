using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>The hero gets his star, and the player goes back to the main screen page by page.</summary>
public sealed class StarUpSelHeroActionStarUp : StarUpSelHeroActionStarUpN1
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return Wait.For(base.Guide());
        if (!IsUp(Page))
            yield break;
        yield return Press(Page, "StarUpCloseButton", When(Page, "on_star_up_submit"), Light.Ring);
        yield return Follow("PageHeroInfo", "HeroInfoCloseButton", "on_hero_info_leave", Light.Ring, isKnown: true);
        yield return Follow("PageHeroList", "HeroListCloseButton", "on_hero_list_leave", Light.Ring, isKnown: true);
    }
}
