/*
 * Follows the hints on where to get wood from inside a town to the camp, and checks that the pages
 * of the town close on the way. One test starts at the currency bar of the tavern, the other opens
 * the sliding box over the street.
 */
using Hufu.Game.Ui;
using Hufu.Pages.City;
using Hufu.Pages.Items;
using Hufu.Play.Tests.City;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Shop;

public sealed class WayOutOfTownTests : CityJourney
{
    [Fact]
    public void The_currency_bar_of_a_building_leads_out_of_it_to_the_camp()
    {
        const string tavern = PAGE_CITY_STREET_TAVERN;
        Enter(CityBuildingType.STREET);
        Tap(game.Await<CityStreetEntryUI>(PAGE_CITY_STREET_ENTRY).TavernButton);
        // The first way listed for wood leads to the camp, so both tests take entry 0.
        PlayedGame.Tap(game.Await<CurrencyUpdate>(tavern).GetWayWoodButton!);
        Tap(game.Await<GetWayPanelUI>(PAGE_GET_WAY_MESSAGEBOX_UI).WayItemWrapContent.Items[0].trans.Get<WayItemUI>()!.GoOnButton);
        game.Await(PAGE_CAMP);
        Assert.False(IsUp(tavern) || IsUp(PAGE_CITY_STREET));
    }

    [Fact]
    public void The_sliding_box_leaves_building_and_town_before_it_leads()
    {
        const string name = PAGE_PROP_GETWAY_BOX_UI;
        Enter(CityBuildingType.STREET);
        game.Await(PAGE_CITY_STREET_ENTRY);
        MenuManager.Instance.showPage(name, new ShowItemDetail { mType = AwardItemType.WOOD });
        var box = game.Await<PropGetWayBoxUI>(name);
        Tap(box.WayButton);
        PlayedGame.Step(20);
        Tap(box.BetterWrapContent.Items[0].trans.Get<WayItemUI>()!.GoOnButton);
        game.Await(PAGE_CAMP);
        // The camp being open isn't enough: a box, street or town page left behind would still be
        // showed.
        Assert.False(IsUp(name) || IsUp(PAGE_CITY_STREET) || IsUp(PAGE_CITY));
    }
}
