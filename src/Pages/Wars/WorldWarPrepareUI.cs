using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Wars;

/// <summary>The city hall's older page about preparing for a war. Both of its buttons lead back to the first page of the city hall.</summary>
public sealed class WorldWarPrepareUI : MenuPanel
{
    public Button BackButton;
    public Button CheckButton;

    protected override void _init_()
    {
        BackButton.Click.Set(GoBack);
        CheckButton.Click.Set(GoBack);
    }

    private static void GoBack() =>
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_BACK_TO_CITY_HALL_ENTRY, new Const.CityHallSwitchPanel(PAGE_CITY_CITY_HALL_ENTRY, null, null));
}
