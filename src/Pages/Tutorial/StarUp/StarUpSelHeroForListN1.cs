using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which the player opens the second hero in the list.</summary>
public sealed class StarUpSelHeroForListN1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        var shown = When(PAGE_HERO_INFO, EVENT_HERO_INFO_SHOW_END);
        yield return Press(PAGE_HERO_LIST, DATA_HERO_LIST_HERO_USE_EXP_BOOK_CARD_BUTTON, EVENT_HERO_LIST_HERO_HERO_BUTTON);
        yield return shown;
    }
}
