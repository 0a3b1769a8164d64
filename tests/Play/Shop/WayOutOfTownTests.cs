using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Pages.City;
using Hufu.Pages.Items;
using Hufu.Play.Tests.City;
using Hufu.Tables;

namespace Hufu.Play.Tests.Shop;

public sealed class WayOutOfTownTests : CityJourney
{
    [Fact]
    public void The_currency_bar_of_a_building_leads_out_of_it_to_the_camp()
    {
        const string tavern = "PageCityStreetTavern";
        Enter(CityBuildingType.STREET);
        Tap(game.Await<CityStreetEntryUI>("PageCityStreetEntry").TavernButton);
        PlayedGame.Tap(game.Await<CurrencyUpdate>(tavern).GetWayWoodButton!);
        Tap(game.Await<GetWayPanelUI>("PageGetWayMessageBoxUI").WayItemWrapContent.Items[0].trans.Get<WayItemUI>()!.GoOnButton);
        game.Await("PageCamp");
        Assert.False(IsUp(tavern) || IsUp("PageCityStreet"));
    }
}
