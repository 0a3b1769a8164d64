using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>The player takes in what market and fields have yielded.</summary>
public sealed class GatherMoneyAndProvisionsActionGather : GuideStep
{
    private const string Page = "PageCamp";

    /// <summary>By then a sign stands over each building that has yielded something.</summary>
    private const double SignsDue = 1;

    /// <summary>In this time what was taken in has risen and arrived above, before the next lesson points elsewhere.</summary>
    private const double GainsSeen = 2.2;

    protected override IEnumerator<Wait> Guide()
    {
        var end = Time.Now + SignsDue;
        yield return Wait.Until(() => IsThere(Page, "CampMoneyNodeButton") || Time.Now > end);
        if (IsThere(Page, "CampMoneyNodeButton"))
            yield return PressAndReport(Page, "CampMoneyNodeButton", "on_camp_click_gather_money_button", Light.Ring);
        else
            yield return Report();
        if (!IsThere(Page, "CampProvisionsNodeButton"))
            yield break;
        yield return Press(Page, "CampProvisionsNodeButton", "on_camp_click_gather_provision_button", Light.Ring);
        yield return Wait.Seconds(GainsSeen);
    }
}
