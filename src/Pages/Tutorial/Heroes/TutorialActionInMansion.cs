using Hufu.Engine;
using Hufu.Game.Core;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>The player chooses the hero whom he visits.</summary>
public sealed class TutorialActionInMansion : WayStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (!IsOpen(PAGE_CITY_MANSION) || IsOpen(PAGE_CITY_MANSION_ACTION))
            yield break;
        if (!IsOpen(PAGE_CITY_MANSION_HEROES))
        {
            var heroes = When(PAGE_CITY_MANSION_HEROES, EVENT_CITY_MANSION_HEROES_SHOW_END);
            Pages.sendEvent(Const.UIEvents.EVENT_BUILDING_CITY_MANSION_SWITCH, new Const.CityMansionSwitchPanel(PAGE_CITY_MANSION_HEROES, 0));
            yield return heroes;
        }

        var visit = When(PAGE_CITY_MANSION_ACTION, EVENT_CITY_MANSION_ACTION_SHOW_END);
        yield return Press(PAGE_CITY_MANSION_HEROES, DATA_CITY_MANSION_HEROS_TEMPLATE, EVENT_CITY_MANSION_CLICK_HERO);
        yield return visit;
    }
}
