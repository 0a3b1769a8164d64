using Hufu.Engine;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// Guides the player into the city hall. During this step, the hall doesn't open its first page by itself, because the next step selects a page.
/// </summary>
public sealed class TutorialActionEnterCityHall : WayStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (IsOpen(PAGE_CITY_CITY_HALL))
            yield break;
        var entry = TakeOver(PAGE_CITY_CITY_HALL, EVENT_BUILDING_CITY_HALL_ENTER_ARGS_SHOW_END);
        yield return Wait.For(Enter(DATA_CITY_BUILDING_CITY_HALL_BUTTON, EVENT_CITY_CLICK_CITY_HALL, entry, "LOC_UI_FONT_11176"));
    }
}
