using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>The player looks at the second hero of his list.</summary>
public sealed class StarUpSelHeroForListN1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        var shown = When("PageHeroInfo", "on_hero_info_show_end");
        yield return Press("PageHeroList", "HeroListHeroUseExpBookCardButton", "on_hero_list_hero_hero_button");
        yield return shown;
    }
}
