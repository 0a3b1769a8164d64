using Hufu.Engine;
using Hufu.Game.Core;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Opens the page with the mansion's heroes, if the player is in the mansion.</summary>
public class TutorialActionEnterMansionHeroes : WayStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (!IsOpen(PAGE_CITY_MANSION) || IsOpen(PAGE_CITY_MANSION_HEROES))
            yield break;
        var entry = When(PAGE_CITY_MANSION_HEROES, EVENT_CITY_MANSION_HEROES_SHOW_END);
        Pages.sendEvent(Const.UIEvents.EVENT_BUILDING_CITY_MANSION_SWITCH, new Const.CityMansionSwitchPanel(PAGE_CITY_MANSION_HEROES, 0));
        yield return entry;
    }
}
