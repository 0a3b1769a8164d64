/*
 * Has the player tap the mini war button on the stories page, and ends once the list has been
 * shown.
 */
using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Guides the player from the stories to the list of mini wars.</summary>
public sealed class TutorialActionEnterMiniWorldWar : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        // If the list is already up, the player isn't sent back for a tap.
        if (!IsUp(PAGE_MINI_WORLD_WAR_LIST))
        {
            yield return PressInto(
                PAGE_BIO, DATA_BIOGRAPHY_UI_MINI_WORLD_WAR_BTN, EVENT_BIOGRAPHY_UI_CLICK_MINI_WORLD_WAR_BTN,
                When(PAGE_MINI_WORLD_WAR_LIST, EVENT_MINI_WORLD_WAR_LIST_UI_SHOW_END));
        }
    }
}
