using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// Step in which the player gives a hero a star. The tutorial highlights the button for this. Then it lets all taps through, so that the player can
/// close the result.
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
