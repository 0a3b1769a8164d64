using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which the player uses an experience book on the hero for the first time.</summary>
public sealed class SelHreoEnterExpBookPanelN1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        var shown = When(PAGE_HERO_INFO, EVENT_HERO_INFO_SHOW_LEVEL_UP_PANEL);
        yield return Said();
        yield return Press(PAGE_HERO_INFO, DATA_HERO_INFO_LEVEL_UP_BUTTON, EVENT_HERO_INFO_CLICK_LEVEL_UP_BUTTON);
        yield return shown;
        yield return PressAndReport(PAGE_HERO_INFO, DATA_HERO_INFO_LEVEl_UP_ITEM, EVENT_HERO_INFO_USE_LEVEL_UP_ITEM);
    }
}
