using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Wars;

/// <summary>The older page of the city hall about preparing a war; both of its buttons lead back to the hall's entry.</summary>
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
