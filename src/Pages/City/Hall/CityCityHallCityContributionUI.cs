/*
 * Fills a popup with the current city's name, picture and figures in two passes. The first pass
 * uses the static table row, and the second runs when CurrentCity.ShowRecord hands the city's
 * record to Show. Leaving the popup switches back to the entry page of the hall.
 */
using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.City;

/// <summary>Shows the city's data. A fixed text says that no contributions by guilds are on record, because the servers don't send any.</summary>
public sealed class CityCityHallCityContributionUI : PopupPage
{
    public Label CityNameLabel;
    public Image View;
    public CityInfoInfo Record;
    public Button CloseButton;
    public Button CityControlAwardButton;
    public Button CityControlButton;

    protected override void _init_()
    {
        LeaveBy(CloseButton.Node);
        Door.Lead(CityControlButton, Const.Menu.PAGE_CITY_CITY_HALL_CITY_CONTROL);
        Door.Lead(CityControlAwardButton, Const.Menu.PAGE_CITY_CITY_HALL_CITY_CONTROL_AWARD);
    }

    protected override void _prepare_()
    {
        CityNameLabel.Text = CurrentCity.Name;
        if (WorldCityCityTable.Instance.findById(Player.CurrentCityId) is { } row)
            Record.initCityInfo(row);
        CurrentCity.ShowRecord(Show);
    }

    protected override void Leave() => MenuHelper.SwitchCityHall(Const.Menu.PAGE_CITY_CITY_HALL_ENTRY);

    private void Show(LocalCityData city)
    {
        // The record can arrive after the page has gone, and its widgets must not be touched then.
        if (IsDestroyed)
            return;
        View.Texture = TownViews.Of(city);
        Record.UpdateCityInfo(city);
    }
}
