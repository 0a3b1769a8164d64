using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>Announces that heroes can be taught, and opens their list.</summary>
public sealed class StarUpSelHeroActionShowPanelN1 : GuideStep
{
    private const int Teaching = 5;

    protected override IEnumerator<Wait> Guide()
    {
        var placed = When("PageHeroList", "on_hero_list_use_exp_book_hero_position");
        yield return Announce(Teaching);
        OpenMenus();
        yield return Press("PageMain", "MainHeroButton", "on_main_click_hero_button", Light.Ring);
        FoldMenus();
        yield return placed;
    }
}
