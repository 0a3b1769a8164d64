/*
 * Walks through the desks of the town's buildings as a player does: a tap on the building, the
 * greeting, the entry page, and from there to shops, guests and back. Each test first arranges the
 * ruler's data on the server and enters the building afterwards, so that the page is built from
 * the arranged values. Entering goes through the inherited Enter, which leads into the city of the
 * player's camp and taps the greeting away; the greeting test taps the building itself because it
 * has to read the words first.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Pages.City;
using Hufu.Pages.Recruiting;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.City;

/// <summary>Tests the pages of the farm, the market, the barracks, the street and the tavern.</summary>
public sealed class DeskTests : Quests.QuestJourney
{
    private const string Tavern = PAGE_CITY_STREET_TAVERN;

    [Fact]
    public void Each_desk_shows_how_far_the_city_has_come_in_its_field()
    {
        const uint beyondAllLevels = 90_000;
        Arrange(static ruler =>
        {
            var city = ruler.Realm.Land.City(Capital)!;
            city.Agriculture = 500;
            city.Business = 700;
            city.Military = beyondAllLevels;
            city.Reserver = 1300;
        });
        // The number of rows in the level table is the highest level, so a value far beyond it
        // must show that level and not a higher one.
        var top = $"Lv {WorldCityDevelopmentLevelTable.Instance.NumRows}";
        (CityBuildingType, string, string, string)[] desks =
        [
            (CityBuildingType.FARMLAND, Const.BGM.BGM_FARMLAND, "Lv 2", "0/800"), (CityBuildingType.MARKET, Const.BGM.BGM_MARKET, "Lv 2", "200/800"),
            (CityBuildingType.BARRACK, Const.BGM.BGM_BARRACK, top, "90000/90001"), (CityBuildingType.STREET, Const.BGM.BGM_STREET, "Lv 3", "1300/2400"),
        ];
        SetQuests(NetMsg.QuestState.AcceptQuest);
        foreach (var (building, music, level, progress) in desks)
        {
            // The first round enters the town too, the later ones start from the open town, which
            // is why each round ends by waiting for the town. A greeting is required every time.
            Assert.True(Enter(building));
            var frame = Const.GetBuildingMenuName((int)building);
            var desk = game.Await<BuildingDesk>(frame + "Entry");
            Keep($"desk-{building}");
            Assert.Equal((music, level, progress), (MusicPlayer.Main.Current, desk.LevelLabel.Text, desk.ProgressLabel.Text));
            Assert.StartsWith(Util.CityName(Capital), desk.TitleLabel.Text);
            Assert.Equal(building == CityBuildingType.FARMLAND, desk.QuestButton.Node.Active);
            Tap(desk.BackButton);
            AwaitTown();
            // The name without "Entry" belongs to the building's frame page, so this checks that
            // both the frame and the desk inside it are gone.
            Assert.False(IsUp(frame) || desk.IsShowed);
        }
    }

    [Fact]
    public void The_market_opens_the_shop_of_the_city()
    {
        Enter(CityBuildingType.MARKET);
        var desk = game.Await<CityMarketEntryUI>(PAGE_CITY_MARKET_ENTRY);
        Assert.False(desk.QuestButton.Node.Active);
        Tap(desk.ShopButton);
        Assert.True(game.Await<Pages.Shop.ShopPanelUI>(PAGE_SHOP_PANEL_UI).CityShopButton.Selected.Active);
        Back(PAGE_SHOP_PANEL_UI);
        Assert.True(desk.IsShowed);
    }

    [Theory]
    [InlineData(Capital, true)]
    [InlineData(RiverTown, false)]
    public void The_shop_is_lit_for_whoever_was_sent_to_buy_in_this_market(uint city, bool isLit)
    {
        ClearTable();
        Deal(NetMsg.QuestType.Purchase, NetMsg.QuestState.AcceptQuest, (_, quest) => quest.Data.Purchase.City = city);
        Enter(CityBuildingType.MARKET);
        var desk = game.Await<CityMarketEntryUI>(PAGE_CITY_MARKET_ENTRY);
        var light = PlayedGame.Find<Pages.Main.GoalHighlight>(PAGE_MAIN).CircleHint;
        Keep($"desk-purchase-{isLit}");
        // The light has to be visible and also point at the shop button; a light that shows
        // something else counts as not lit.
        Assert.Equal((isLit, isLit), (desk.QuestButton.Node.Active, light.Node.ActiveInTree && light.Target?.Node == desk.ShopButton.Node));
        Tap(desk.ShopButton);
        game.Await(PAGE_SHOP_PANEL_UI);
        // Once the shop is open the light must have let go of its target, in the lit case as in
        // the other.
        Assert.Null(light.Target);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_keeper_of_a_building_greets_foreigners_with_other_words(bool isStranger)
    {
        // The owner of the city is all that differs between the two cases, and it has to change
        // before the town is entered and the keeper speaks.
        if (isStranger)
            Arrange(static ruler => ruler.Realm.Land.City(RiverTown)!.Force = Enemy);
        Tap(EnterCity(RiverTown).BuildingButton[(int)CityBuildingType.BARRACK]);
        // The sentence is identified by the id in the page's data, because the label may hold just
        // its first letters at this moment.
        var said = (Game.Ui.MenuHelper.DialogDataWrapper)game.Await<Game.Ui.MenuPanel>(PAGE_DIALOG).InitialData!;
        PlayedGame.Step(45);
        Keep("desk-greeting");
        var words = DialogCityBuildingDialogTable.Instance.findByType(CityBuildingType.BARRACK)!;
        Assert.Contains(said.Id, isStranger ? words.OtherCityDialogs : words.CampCityDialogs);

        // The sentence appears letter by letter. If it isn't complete yet, a tap shows the rest. After that, another tap or the back key closes the
        // conversation.
        var talk = PlayedGame.Find<Pages.Common.DialogUI>(PAGE_DIALOG);
        if (!talk.Tip.Active)
            PlayedGame.Tap(0, -380);
        Assert.True(talk.Tip.Active && IsUp(PAGE_DIALOG));
        // The two cases also share out the two ways to close the conversation: the back key for
        // strangers, a tap for the others.
        if (isStranger)
            PlayedGame.Escape();
        else
            PlayedGame.Tap(0, -380);
        game.Await(PAGE_CITY_BARRACK_ENTRY);
        Assert.False(IsUp(PAGE_DIALOG));
    }

    [Fact]
    public void The_street_leads_into_the_tavern_to_its_guests_and_its_soul_shop()
    {
        Enter(CityBuildingType.STREET);
        var street = game.Await<CityStreetEntryUI>(PAGE_CITY_STREET_ENTRY);
        Tap(street.DetailBtn);
        Assert.True(street.DetailInfo.Active);
        Keep("desk-street-help");
        Tap(street.DetailBtn);
        Assert.False(street.DetailInfo.Active);

        Tap(street.TavernButton);
        var tavern = game.Await<CityStreetTavernUI>(Tavern);
        Keep("tavern");
        Tap(tavern.FeastButton);
        game.Await(PAGE_SOUL_SHOP);
        Back(PAGE_SOUL_SHOP);

        Tap(tavern.RecruitButton);
        var guests = game.Await<RecruitUI>(PAGE_CITY_STREET_TAVERN_RECRUIT);
        Assert.False(tavern.IsShowed);
        var heroes = Look(static ruler => ruler.Heroes.Count);
        game.Tap("RecruitButton");
        game.Await(PAGE_GET_HERO);
        Assert.Equal(heroes + 1, Look(static ruler => ruler.Heroes.Count));
        // The condition itself presses the back key on every try, since the page of the new hero
        // lies over the guests and both have to close. It stops as soon as the guests are gone, so
        // that the tavern stays open.
        game.Until(() =>
        {
            PlayedGame.Escape();
            return !guests.IsShowed;
        });

        game.Await(Tavern);
        Back(Tavern);
        game.Await(PAGE_CITY_STREET_ENTRY);
        Back(PAGE_CITY_STREET);
        AwaitTown();
    }
}
