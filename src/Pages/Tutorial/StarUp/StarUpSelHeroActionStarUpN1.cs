using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>The hero gets his star. The presentation lies below the guide, which lets taps through to it.</summary>
public class StarUpSelHeroActionStarUpN1 : GuideStep
{
    protected const string Page = "PageStarUp";

    internal static bool HasRisen => Player.Heroes.Any(static hero => hero.HeroStarLevel > 0);

    protected override IEnumerator<Wait> Guide()
    {
        if (HasRisen)
        {
            yield return Report();
            yield break;
        }

        var seen = When(Page, "on_star_up_sfx_end_call_back");
        yield return PressAndReport(Page, "StarUpStarUpButton", "on_star_up_click_star_up_button");
        Free(true);
        yield return seen;
        Free(false);
    }
}
