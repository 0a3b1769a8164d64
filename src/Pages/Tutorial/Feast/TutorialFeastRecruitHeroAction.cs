using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Tutorial step in which the player recruits a random hero from the pool of their country.</summary>
public sealed class TutorialFeastRecruitHeroAction : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        var closed = When(PAGE_TAVERN_FEAST_UI, EVENT_CITY_FEAST_RESULT_HIDE);

        // Tell the result page not to offer another hero draw. At the moment, this has no effect, because the page never offers another draw during
        // the tutorial.
        When(PAGE_TAVERN_FEAST_UI, EVENT_CITY_FEAST_CLICK_CONTINUE_BTN, static moment => (moment.Args as Const.SubBuildingEnterArgs)?.enter = false);
        yield return PressAndReport(PAGE_TAVERN_FEAST_UI, DATA_CITY_FEAST_FORCE_HERO_RECRUIT_BTN, EVENT_CITY_FEAST_FORCE_HERO_CLICK_RECRUIT_BTN);
        Free(true);
        yield return closed;
        Free(false);
    }
}
