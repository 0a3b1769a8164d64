using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.World;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Guides the player from the visited hero back to the list of heroes, and out of the mansion.</summary>
public class TutorialActionVisitHeroEnd : WayStep
{
    /// <summary>How the player leaves the mansion: true if they must tap the button for it, false if they leave automatically.</summary>
    protected virtual bool IsTapped => true;

    protected override IEnumerator<Wait> Guide()
    {
        if (!IsOpen(PAGE_CITY_MANSION) || !IsOpen(PAGE_CITY_MANSION_ACTION))
            yield break;
        var heroes = When(PAGE_CITY_MANSION_HEROES, EVENT_CITY_MANSION_HEROES_SHOW_END);
        yield return Press(PAGE_CITY_MANSION_ACTION, DATA_CITY_MANSION_ACTION_BACK_BTN, EVENT_CITY_MANSION_ACTION_CLICK_BACK_BTN);
        yield return heroes;
        var outside = When(WorldEventType.WORLD_EVENT_BACK_TO_CITY);
        if (IsTapped)
            yield return Press(PAGE_CITY_MANSION_HEROES, DATA_CITY_MANSION_HEROS_BACK_BTN, EVENT_CITY_MANSION_HEROS_CLICK_BACK_BTN);
        else
            Pages.sendEvent(Const.UIEvents.EVENT_BUILDING_CITY_MANSION_BACK);
        yield return outside;
    }
}
