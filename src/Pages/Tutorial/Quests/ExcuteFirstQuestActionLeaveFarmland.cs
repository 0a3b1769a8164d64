/*
 * After the text, the step itself closes the farmland pages and starts the return to the city,
 * then waits for its end.
 */
using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.World;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Tutorial;

/// <summary>Guides the player from the fields back to the city.</summary>
public sealed class ExcuteFirstQuestActionLeaveFarmland : WayStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (!IsOpen(PAGE_CITY_FARMLAND))
            yield break;
        // Created before BackToCity, whose event could otherwise come too early.
        var outside = When(WorldEventType.WORLD_EVENT_BACK_TO_CITY);
        yield return Said();
        Pages.hidePage(PAGE_CITY_FARMLAND_ENTRY);
        Pages.hidePage(PAGE_CITY_FARMLAND);
        CityController.Instance?.BackToCity();
        yield return outside;
    }
}
