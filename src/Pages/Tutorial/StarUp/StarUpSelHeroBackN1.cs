using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// Step in which the player closes the page where a hero got a star. The other pages about heroes close too, so that the player is back on the main
/// screen.
/// </summary>
public sealed class StarUpSelHeroBackN1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (!IsUp(PAGE_STAR_UP))
            yield break;
        var left = When(PAGE_HERO_LIST, EVENT_HERO_LIST_LEAVE);
        yield return Press(PAGE_STAR_UP, DATA_STAR_UP_CLOSE_BUTTON, EVENT_STAR_UP_CLICK_CLOSE_BUTTON, Light.Ring);
        MenuManager.Instance.hidePage(PAGE_HERO_INFO);
        MenuManager.Instance.hidePage(PAGE_HERO_LIST);
        yield return left;
    }
}
