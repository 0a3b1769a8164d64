using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.City;

/// <summary>What legions have done for the city. The servers tell nothing of it, so its list says that it is empty.</summary>
public sealed class CityCityHallCityContributionUI : PopupPage
{
    public Label CityNameLabel;
    public Button CloseButton;
    public Button CityControlAwardButton;
    public Button CityControlButton;

    protected override void _init_()
    {
        LeaveBy(CloseButton.Node);
        Door.Lead(CityControlButton, Const.Menu.PAGE_CITY_CITY_HALL_CITY_CONTROL);
        Door.Lead(CityControlAwardButton, Const.Menu.PAGE_CITY_CITY_HALL_CITY_CONTROL_AWARD);
    }

    protected override void _prepare_() => CityNameLabel.Text = CurrentCity.Name;

    protected override void Leave() => MenuHelper.SwitchCityHall(Const.Menu.PAGE_CITY_CITY_HALL_ENTRY);
}
