using Hufu.Game.Ui;
using Hufu.Pages.Items;
using Hufu.Play.Tests.City;

namespace Hufu.Play.Tests.Shop;

public sealed class WayOutOfTownTests : CityJourney
{
    [Fact]
    public void The_currency_bar_of_a_building_leads_out_of_it_to_the_camp()
    {
        EnterHall();
        PlayedGame.Tap(PlayedGame.Find<CurrencyUpdate>(HallEntry).GetWayWoodButton!);
        Tap(game.Await<GetWayPanelUI>("PageGetWayMessageBoxUI").WayItemWrapContent.Items[0].trans.Get<WayItemUI>()!.GoOnButton);
        game.Await("PageCamp");
        Assert.False(IsUp(HallEntry));
    }
}
