using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// Step in which the hero gets a star. The result is shown on a page below the tutorial's page, so the tutorial's page lets taps through.
/// </summary>
public class StarUpSelHeroActionStarUpN1 : GuideStep
{
    protected const string Page = PAGE_STAR_UP;

    internal static bool HasRisen => Player.Heroes.Any(static hero => hero.HeroStarLevel > 0);

    protected override IEnumerator<Wait> Guide()
    {
        if (HasRisen)
        {
            yield return Report();
            yield break;
        }

        var seen = When(Page, EVENT_STAR_UP_SFX_END_CALL_BACK);
        yield return PressAndReport(Page, DATA_STAR_UP_STAR_UP_BUTTON, EVENT_STAR_UP_CLICK_STAR_UP_BUTTON);
        Free(true);
        yield return seen;
        Free(false);
    }
}
