/*
 * Enters the city hall through the town and checks what it offers depending on whose city it is.
 * What the server knows is changed with Arrange or read with Look, and the pages are compared with
 * it. The test of the moving camp has the richest order: it removes one obstacle after another,
 * from missing merit to a team on the march to a move already made that day, and expects a refusal
 * each time before the move succeeds. Prices come from the rules table, so the test follows the
 * table's values.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.LocalServer.World;
using Hufu.Pages.City;
using Hufu.Pages.Common;
using Hufu.Pages.Maps;
using Hufu.Protocol;
using Hufu.Tables;
using Shareproto;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.City;

/// <summary>
/// Tests the main page of the city hall: in the player's own city, in other cities of their country, and in cities of other countries.
/// </summary>
public sealed class HallTests : CityJourney
{
    private const string Hall = PAGE_CITY_CITY_HALL;
    private const string Details = PAGE_CITY_CITY_HALL_CITY_CONTRIBUTION;
    private const string Moved = PAGE_CHANGE_CAMP_CITY_SUCCESS;
    private const uint LegionMerit = USER_ATTR.SVR_FOREVER_GUILD_CONTRIBUTE;

    /// <summary>
    /// The common rules are read from the first row of their table; the two prices for moving the
    /// camp come from here.
    /// </summary>
    private static PlayerCommonDataData Rules => PlayerCommonDataTable.Instance.row(0);

    [Fact]
    public void The_hall_greets_once_a_day_in_each_city()
    {
        Assert.True(Visit());
        Assert.False(Visit());
        // EnterCity with a city id works with the cards on the world map, so the capital has to be
        // left first.
        LeaveByTheGate();
        EnterCity(RiverTown);
        Assert.True(Visit());
        // The game's clock jumps 24 * 3600 = 86400 seconds ahead, which makes it another day for
        // the same hall.
        Timer.setServerTime((int)Util.UnixNow + 24 * 3600);
        Assert.True(Visit());

        // Ends in the town, not in the world. Enter then uses the town that is open, so the visits
        // after the ride are made in the river town and not in the capital.
        bool Visit()
        {
            var wasGreeted = Enter(CityBuildingType.CITYHALL);
            Tap(game.Await<CityCityHallEntryUI>(HallEntry).ButtonBack);
            game.AwaitGone(Hall);
            return wasGreeted;
        }
    }

    [Fact]
    public void The_city_hall_at_home_shows_the_city_and_leads_to_its_details_and_to_the_map()
    {
        // A finished quest in the capital is what lights the hall's sign for completed quests,
        // checked below.
        SetQuests(NetMsg.QuestState.FinishQuest);
        var hall = EnterHall();
        Keep("hall-home");
        // A copy of the server's city is compared with the page. The troops shown are the soldiers
        // of all kinds plus the reserve: 300, 200 and a reserve of 100 would have to end in "600".
        var city = Look(static ruler => ruler.Realm.Land.City(Capital)!.Clone());
        Assert.Equal((true, false), (hall.MyCityShowObj.Active, hall.OtherCityShowObj.Active));
        Assert.True(hall.QuestCompleteTip.Active);
        Assert.EndsWith($"{city.Soldiers.Sum(static men => men) + city.Reserver}", hall.WorldSatBingLi.Text);
        Assert.EndsWith(Util._T(HeroHeroClassTable.Instance.findById((int)city.Governor)!.Name1), hall.WorldSatTaiShou.Text);
        Assert.Equal(Const.BGM.BGM_CITYHALL, MusicPlayer.Main.Current);

        Tap(hall.CityDetailsBtn);
        var details = game.Await<CityCityHallCityContributionUI>(Details);
        Assert.Equal(Wording.Level((int)city.Level), details.Record.CityLevelLabel.Text);
        Keep("hall-details");
        // The event object carries the answer back: the hall writes the name of its open page into
        // PageName, which is read after the event has been sent.
        var question = new Const.RefreshActivityButtonEvent("");
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_CITY_HALL_UI_GET_CURRENT_SUB_PANEL, question);
        Assert.Equal((Details, false), (question.PageName, hall.IsShowed));
        foreach (var (button, page) in (ReadOnlySpan<(Button, string)>)
            [(details.CityControlButton, PAGE_CITY_CITY_HALL_CITY_CONTROL), (details.CityControlAwardButton, PAGE_CITY_CITY_HALL_CITY_CONTROL_AWARD)])
        {
            Tap(button);
            Assert.Equal(Util.CityName(Capital), game.Await<CityCityHallCityControlUI>(page).CityNameLabel.Text);
            Keep("hall-control");
            Back(page);
        }

        Tap(details.CloseButton);
        Tap(game.Await<CityCityHallEntryUI>(HallEntry).MoveToCityBtn);
        var map = game.Await<WorldMapUI>(PAGE_WORLD_MAP);
        Keep("map-move");
        Assert.Equal((true, false), (map.MoveHint.Active, IsUp(Town)));

        // The map shows all foreign cities in grey.
        var signs = WorldData.Instance.Cities.Keys.Select(city => map.Signs.Find(city)!).ToList();
        // Both checks compare whole sequences: one framed sign, that of the camp's city, and as
        // coloured signs exactly the cities of the player's country, in the same order.
        Assert.Equal([Player.CampCityId], signs.Where(static sign => sign.Kuang.Active).Select(static sign => sign.CityId));
        Assert.Equal(
            WorldData.Instance.GetCityIDByForceID(Player.ForceId),
            signs.Where(static sign => sign.Icon.Color != Color.Parse("B0B0B0")).Select(static sign => sign.CityId));
    }

    [Fact]
    public void A_foreign_city_hall_offers_nothing_and_of_two_requested_pages_only_the_last_opens()
    {
        Arrange(static ruler => ruler.Realm.Land.City(RiverTown)!.Force = Enemy);
        EnterCity(RiverTown);
        var hall = EnterHall();
        Keep("hall-abroad");
        Assert.False(hall.MyCityShowObj.Active || hall.OtherCityShowObj.Active || hall.MoveToCityBtn.Node.Active);

        // Both requests are sent without a step of the game between them, so the second one
        // arrives while the first is still pending. The entry page comes last and must win.
        foreach (var page in (string[])[Details, HallEntry])
            MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_BACK_TO_CITY_HALL_ENTRY, new Const.CityHallSwitchPanel(page, null, null));
        game.Await(HallEntry);
        Assert.False(IsUp(Details));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_camp_moves_for_its_price_once_a_day_while_all_teams_are_at_home(bool forMerit)
    {
        EnterCity(RiverTown);
        var hall = EnterHall();
        Keep("hall-friendly");
        // Each way of paying has its own button, price and error text; the rest of the test is the
        // same for both.
        var (button, price) = forMerit ? (hall.ContributionButton, Rules.ChangeCampCityContribution) : (hall.GuildContributionButton, Rules.ChangeCampCityGuildContribution);
        // One point below the price is the closest case that must still be refused.
        Hold(price - 1);
        Refuses(Const.GetErrorCodeLoc((int)(forMerit ? ErrorCode.NotEnoughContribution : ErrorCode.GuildContributeNotEnough)));

        // From here on the price is covered, so the next refusals can come only from the marching
        // team and from the daily limit.
        Hold(price);
        Arrange(static ruler => ruler.Get<Marches>().Send(0, RunTargetType.RunToBorder, MountainPass));
        Refuses(Util._T("LOC_UI_CITYCITYHALLENTRYUI_NEED_GET_TROOP_BACK"));
        // The team needs time for the way back; ten minutes later it no longer stands in the way
        // of the move.
        Arrange(static ruler => ruler.Get<Marches>().SendHome(0));
        Pass(TimeSpan.FromMinutes(10));

        // The counter of today's moves is set to its limit without a move. A day later it no
        // longer counts, and the amount is set again so that exactly the price is there to pay.
        Arrange(static ruler => ruler.SetAttribute(USER_ATTR.SVR_DAY_CHANGE_CAMP_CITY, 1));
        Refuses(Const.GetErrorCodeLoc((int)ErrorCode.ChangeCampCity));
        Pass(TimeSpan.FromDays(1));
        Hold(price);

        Tap(button);
        var question = game.Await<MessageBoxConfirmUI>(PAGE_MESSAGEBOX_CONFIRM);
        Assert.True(PlayedGame.Sees($"{price}"));
        Tap(question.YesButton);
        Assert.Contains(Util.CityName(RiverTown), game.Await<Pages.Camp.ChangeCampCitySuccessUI>(Moved).DescLabel.Text);
        Keep("moved");
        PlayedGame.Tap(500, -300);
        game.AwaitGone(Moved);
        Assert.Equal((RiverTown, true, false), (Player.CampCityId, hall.MyCityShowObj.Active, hall.OtherCityShowObj.Active));
        // Exactly the price was held, so nothing may be left over; a remainder would mean that
        // another amount was taken.
        Assert.Equal(0, forMerit ? (long)Player.Contribution : Player.PlayerAttributeData.GetUserAttrValue(LegionMerit));
        Assert.Equal(1u, Player.PlayerAttributeData.GetUserAttrValue(USER_ATTR.SVR_DAY_CHANGE_CAMP_CITY));

        // Sets the balance instead of adding to it, in the currency that the tested button takes.
        void Hold(int amount) => Arrange(ruler =>
        {
            if (forMerit)
                ruler.Record.Contribution = (uint)amount;
            else
                ruler.SetAttribute(LegionMerit, (uint)amount);
        });

        // Closes the message afterwards, so that the same button can be tapped again for the next
        // case.
        void Refuses(string words)
        {
            Tap(button);
            Assert.Contains(words, game.Await<MessageBoxUI>(PAGE_MESSAGEBOX).MessageLabel.Text);
            Back(PAGE_MESSAGEBOX);
        }
    }
}
