using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>The player wins a hero at the feast of his force.</summary>
public sealed class TutorialFeastRecruitHeroAction : GuideStep
{
    private const string Page = "PageTavernFeastUI";

    protected override IEnumerator<Wait> Guide()
    {
        var closed = When(Page, "on_city_feast_result_hide");

        // Nobody draws again from the result while the guide waits for its end.
        When(Page, "on_city_feast_click_continue_btn", static moment => (moment.Args as Const.SubBuildingEnterArgs)?.enter = false);
        yield return PressAndReport(Page, "city_feast_force_hero_recruit_btn", "on_city_feast_force_hero_click_recruit_btn");
        Free(true);
        yield return closed;
        Free(false);
    }
}
