using Hufu.Engine;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Opens the governor's page if no other page of the city hall is open.</summary>
public sealed class TutorialActionEnterCityHallEntry : WayStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (HallPages.Current.Length > 0)
            yield break;
        var entry = When(PAGE_CITY_CITY_HALL_ENTRY, EVENT_CITY_CITY_HALL_ENTRY_SHOW_END);
        MenuHelper.SwitchCityHall(PAGE_CITY_CITY_HALL_ENTRY);
        yield return entry;
    }
}
