using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>The hero reads his first book.</summary>
public sealed class SelHreoEnterExpBookPanelN1 : GuideStep
{
    private const string Page = "PageHeroInfo";

    protected override IEnumerator<Wait> Guide()
    {
        var shown = When(Page, "on_hero_info_show_level_up_panel");
        yield return Said();
        yield return Press(Page, "HeroInfoLevelUpButton", "on_hero_info_click_level_up_btn");
        yield return shown;
        yield return PressAndReport(Page, "HeroInfoLevelUpItem", "on_hero_info_user_level_up_item");
    }
}
