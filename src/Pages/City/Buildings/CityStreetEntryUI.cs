/*
 * Shows the city's reserve in the level and progress fields that BuildingDesk fills from
 * DevelopmentOf. It adds a button that toggles a detail box and one that leads to the tavern, and
 * tells the tutorial when the page has been shown.
 */
using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.City;

/// <summary>The info page of the street, which shows the city's reserve of soldiers and leads to the tavern.</summary>
public sealed class CityStreetEntryUI() : BuildingDesk(CityBuildingType.STREET, "LOC_UI_CITY_STREET_NAME", Const.UIEvents.EVENT_BUILDING_CITY_STREET_BACK)
{
    public Button TavernButton;
    public Button DetailBtn;
    public Node DetailInfo;

    private protected override Development DevelopmentOf(LocalCityData city) => Development.OfReserve(city.Reserve);

    protected override void _init_()
    {
        base._init_();
        TavernButton.Click.Set(OpenTavern);
        DetailBtn.Click.Set(() => DetailInfo.Active = !DetailInfo.Active);
    }

    protected override void _prepare_()
    {
        // Closes the detail box on each opening, even if the player left it open the last time.
        DetailInfo.Active = false;
        base._prepare_();
    }

    protected override void _showEnd()
    {
        this.ShowGuide(Guide.DATA_CITY_BUILDING_STREET_TAVERN_BUTTON, TavernButton);
        this.TellGuide(Guide.EVENT_CITY_STREET_ENTRY_SHOW_END);
    }

    private void OpenTavern()
    {
        Pages.hidePage(PageName);
        // If the tutorial takes over, this page is hidden all the same, but the tavern isn't
        // opened from here.
        if (!this.GuideTakesOver(Guide.EVENT_CITY_STREET_ENTRY_CLICK_TAVERN_BUTTON))
            Pages.showPage(Const.Menu.PAGE_CITY_STREET_TAVERN);
    }
}
