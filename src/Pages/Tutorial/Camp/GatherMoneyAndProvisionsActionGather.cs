using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which the player collects the income of the market and the fields.</summary>
public sealed class GatherMoneyAndProvisionsActionGather : GuideStep
{
    /// <summary>
    /// Maximum number of seconds to wait for the sign above the market. This sign only appears if the market has income to collect.
    /// </summary>
    private const double SignsDue = 1;

    protected override bool SpeaksAtOnce => false;

    protected override IEnumerator<Wait> Guide()
    {
        var end = Time.Now + SignsDue;
        yield return Wait.Until(() => IsThere(PAGE_CAMP, DATA_CAMP_MONEY_NODE_BUTTON) || Time.Now > end);
        if (IsThere(PAGE_CAMP, DATA_CAMP_MONEY_NODE_BUTTON))
        {
            Say();
            yield return PressAndReport(PAGE_CAMP, DATA_CAMP_MONEY_NODE_BUTTON, EVENT_CAMP_CLICK_GATHER_MONEY_BUTTON, Light.Ring);
        }
        else
        {
            yield return Report();
        }

        if (IsThere(PAGE_CAMP, DATA_CAMP_PROVISIONS_NODE_BUTTON))
            yield return Press(PAGE_CAMP, DATA_CAMP_PROVISIONS_NODE_BUTTON, EVENT_CAMP_CLICK_GATHER_PROVISIONS_BUTTON, Light.Ring);
    }
}
