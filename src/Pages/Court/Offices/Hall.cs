using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Court;

/// <summary>The way from one page of the city hall to another.</summary>
internal static class Hall
{
    public static void Switch(string page, object? data = null) =>
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_BACK_TO_CITY_HALL_ENTRY, new Const.CityHallSwitchPanel(page, data, null));
}
