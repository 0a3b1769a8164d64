using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>The hero gets his star. The presentation lies below the guide, which lets taps through to it.</summary>
public class StarUpSelHeroActionStarUpN1 : GuideStep
{
    protected const string Page = "PageStarUp";

    protected override IEnumerator<Wait> Guide()
    {
        var seen = When(Page, "on_star_up_sfx_end_call_back");
        yield return PressAndReport(Page, "StarUpStarUpButton", "on_star_up_click_star_up_button");
        Free(true);
        yield return seen;
        Free(false);
    }
}
