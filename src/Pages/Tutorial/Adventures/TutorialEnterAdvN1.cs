using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Guides the player from the camp to the list of adventures.</summary>
public sealed class TutorialEnterAdvN1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (IsUp(PAGE_ADVANTURE_UI))
            yield break;
        yield return Press(PAGE_CAMP, DATA_CAMP_ADV_BUTTON, When(PAGE_ADVANTURE_UI, EVENT_ADV_PANEL_SHOW_END));
    }
}
