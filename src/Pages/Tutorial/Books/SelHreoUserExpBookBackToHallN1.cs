using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Guides the player from the hero's page back to the main screen with a single tap.</summary>
public sealed class SelHreoUserExpBookBackToHallN1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        var left = When(PAGE_HERO_LIST, EVENT_HERO_LIST_LEAVE);
        yield return Press(PAGE_HERO_INFO, DATA_HERO_INFO_CLOSE_BUTTON, When(PAGE_HERO_INFO, EVENT_HERO_INFO_LEAVE));
        MenuManager.Instance.hidePage(PAGE_HERO_LIST);
        yield return left;
    }
}
