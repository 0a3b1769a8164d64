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

    [Fact]
    public void The_sliding_box_leaves_building_and_town_before_it_leads()
    {
        const string name = "PagePropGetWayBoxUI";
        Enter(CityBuildingType.STREET);
        game.Await("PageCityStreetEntry");
        MenuManager.Instance.showPage(name, new ShowItemDetail { mType = AwardItemType.WOOD });
        var box = game.Await<PropGetWayBoxUI>(name);
        Tap(box.WayButton);
        PlayedGame.Step(20);
        Tap(box.BetterWrapContent.Items[0].trans.Get<WayItemUI>()!.GoOnButton);
        game.Await("PageCamp");
        Assert.False(IsUp(name) || IsUp("PageCityStreet") || IsUp("PageCity"));
    }
}
