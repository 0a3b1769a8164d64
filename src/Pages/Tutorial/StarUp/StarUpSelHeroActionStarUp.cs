using Hufu.Engine;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// Step in which the player gives a hero a star. The tutorial then highlights the close button of each open page, until the player is back on the
/// main screen.
/// </summary>
public sealed class StarUpSelHeroActionStarUp : StarUpSelHeroActionStarUpN1
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return Wait.For(base.Guide());
        if (!IsUp(Page))
            yield break;
        yield return Press(Page, DATA_STAR_UP_CLOSE_BUTTON, EVENT_STAR_UP_SUBMIT, Light.Ring);
        yield return Press(PAGE_HERO_INFO, DATA_HERO_INFO_CLOSE_BUTTON, EVENT_HERO_INFO_LEAVE, Light.Ring);
        yield return Press(PAGE_HERO_LIST, DATA_HERO_LIST_CLOSE_BUTTON, EVENT_HERO_LIST_LEAVE, Light.Ring);
    }
}
