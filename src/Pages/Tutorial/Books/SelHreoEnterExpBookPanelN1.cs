using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>The hero reads his first book.</summary>
public sealed class SelHreoEnterExpBookPanelN1 : GuideStep
{
    private const string Page = PAGE_HERO_INFO;

    protected override IEnumerator<Wait> Guide()
    {
        var shown = When(Page, EVENT_HERO_INFO_SHOW_LEVEL_UP_PANEL);
        yield return Said();
        yield return Press(Page, DATA_HERO_INFO_LEVEL_UP_BUTTON, EVENT_HERO_INFO_CLICK_LEVEL_UP_BUTTON);
        yield return shown;
        yield return PressAndReport(Page, DATA_HERO_INFO_LEVEl_UP_ITEM, EVENT_HERO_INFO_USE_LEVEL_UP_ITEM);
    }
}
