/*
 * Moves the local servers' clock by hand and checks what the passing of time changes and which
 * messages it sends. World.Pass advances the time, World.Arrange changes the realm directly, and
 * the client's next request collects what the server has pushed meanwhile. Most tests use the
 * ruler's world from RulerTest, while those about the stages of the realm create a world of their
 * own, whose history begins with the test. Pushes gather in the client, so the tests clear them
 * before the step that they examine.
 */
using Hufu.LocalServer;
using Hufu.LocalServer.Camp;
using Hufu.LocalServer.Ground;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Server.Tests;

/// <summary>
/// Tests what happens on the local servers as time passes, for example when a new day begins. The tests start at noon on Sunday, 1 March.
/// </summary>
public sealed class ClockTests : RulerTest
{
    /// <summary>
    /// The pairs lie on both sides of the moments that matter. 04:59:59 still belongs to the day
    /// before, the week turns on Monday, 2 March, at 05:00, and the month on the first at 05:00.
    /// From Monday 05:00 to the next Monday 04:59:59 only six days turn, and the week not at all. A
    /// clock that is set back turns nothing.
    /// </summary>
    [Theory]
    [InlineData("2026-03-03 05:00:00", "2026-03-04 04:59:59", 0, false, false)]
    [InlineData("2026-03-04 04:59:59", "2026-03-04 05:00:00", 1, false, false)]
    [InlineData("2026-03-02 04:59:59", "2026-03-02 05:00:00", 1, true, false)]
    [InlineData("2026-03-02 05:00:00", "2026-03-09 04:59:59", 6, false, false)]
    [InlineData("2026-04-01 04:59:59", "2026-04-01 05:00:00", 1, false, true)]
    [InlineData("2026-03-04 12:00:00", "2027-03-04 12:00:00", 365, true, true)]
    [InlineData("2026-03-09 12:00:00", "2026-03-04 12:00:00", 0, false, false)]
    public void Days_turn_at_five_of_the_machines_time(string from, string to, int days, bool isNewWeek, bool isNewMonth)
    {
        // A fixed zone of its own makes the result independent of the zone of the computer that
        // runs the test.
        var calendar = new GameCalendar(TimeZoneInfo.CreateCustomTimeZone("east", TimeSpan.FromHours(8), "", ""));
        // A null from Turned counts as a NewDay with zero days and no new week or month, which the
        // cases without a turn expect.
        Assert.Equal(new NewDay(days, isNewWeek, isNewMonth), calendar.Turned(Moment(from), Moment(to)) ?? default);

        static uint Moment(string local) => (uint)DateTimeOffset.Parse(local + " +08:00").ToUnixTimeSeconds();
    }

    [Fact]
    public void What_is_counted_by_the_day_or_the_week_begins_anew_and_is_pushed()
    {
        const uint Daily = USER_ATTR.SVR_DAY_ARENA_SCORE_KEY, Weekly = USER_ATTR.SVR_WEEK_RECHARGE_BOX_DAYS, Lasting = USER_ATTR.SVR_FOREVER_SOULSTONE;
        // From noon to 05:00 are 17 hours, so one second less must reset nothing. The next second
        // begins both Monday and a new week, and the day after that resets only the daily value.
        Assert.Equal([], Zeroed(TimeSpan.FromHours(17) - TimeSpan.FromSeconds(1)));
        Assert.Equal([Daily, Weekly], Zeroed(TimeSpan.FromSeconds(1)));
        Assert.Equal([Daily], Zeroed(TimeSpan.FromDays(1)));
        var deeds = test.World.Look(SampleNames.Ruler, ruler => ruler.Get<Deeds>());
        // Zeroed has run three times and paid 5 gold each time, 15 in all. The first two payments
        // fell before Monday 05:00, so the week holds only the third. Today holds none, because
        // the day turned after that payment.
        Assert.Equal((0u, 5u, 15u), (deeds.Today(GoalType.SHOP_GOLD_COST), deeds.ThisWeek(GoalType.SHOP_GOLD_COST), deeds.Ever(GoalType.SHOP_GOLD_COST)));
        // The player stayed connected, and each new day still counts as a day of login: the first
        // day and two turns make three.
        Assert.Equal(3u, deeds.Ever(GoalType.NUM_LOGIN_DAY));

        // Sets all three values to 1 and pays gold, then lets the time pass and returns those of
        // the three keys that the server reports as 0. The heartbeat makes the client read the
        // pushes that the passing time has caused.
        uint[] Zeroed(TimeSpan span)
        {
            test.World.Arrange(SampleNames.Ruler, ruler =>
            {
                Array.ForEach([Daily, Weekly, Lasting], key => ruler.SetAttribute(key, 1));
                ruler.Pay(CurrencyType.GOLD, 5);
            });
            game.Pushes.Clear();
            test.World.Pass(span);
            game.Ask(MessageId.CSHeartbeatReq);
            var pushed = game.Pushes.Where(push => push.Type == MessageId.CSUpdateUserAttrsForCli)
                .SelectMany(push => SCUpdateUserAttrsForCliAck.Parser.ParseFrom(push.Body).Attrs.Attr);
            return [.. pushed.Where(attribute => attribute is { Value: 0, Key: Daily or Weekly or Lasting }).Select(attribute => attribute.Key)];
        }
    }

    [Fact]
    public void A_new_realm_begins_in_the_first_stage_and_the_next_stage_allows_a_higher_rank()
    {
        using var fresh = new TestWorld(new LocalWorldOptions { Tables = "", Time = new ManualTime() });
        fresh.World.Interference.TakesDeveloperCommands = true;
        using var own = fresh.Enter("new").Game;
        own.Ask(MessageId.CSGmCommandReq, new CSGmCommandReq { Command = "SkipGuide" });
        // With rank 4 and far more contribution than needed, only the stage of the realm can
        // refuse rank 5.
        fresh.World.Arrange("new", ruler =>
        {
            ruler.Record.Rank = 4;
            ruler.Record.Contribution = 100_000_000;
        });
        Assert.Equal((1u, false, ErrorCode.ExceedUpperLimit), StageAndRise(5));
        fresh.World.Pass(TimeSpan.FromDays(14));
        Assert.Equal((2u, false, ErrorCode.NoError), StageAndRise(5));
        // The award of the finished first stage is given once. The second stage is still running,
        // so its award can't be claimed yet.
        Assert.Equal(
            [ErrorCode.NoError, ErrorCode.AwardAlreadyGet, ErrorCode.ActivityNotExist],
            Array.ConvertAll((uint[])[1, 1, 2], trend => own.Ask(MessageId.CSGetTheWorldTrendAward, new CSGetTheWorldTrendAward { Trend = trend }).Error));
        fresh.World.Pass(TimeSpan.FromDays(100));
        // Rank 6 can follow now, because the request for rank 5 succeeded in the second stage.
        Assert.Equal((3u, true, ErrorCode.NoError), StageAndRise(6));

        (uint, bool, ErrorCode) StageAndRise(uint rank)
        {
            var stage = own.Ask<SCGetTheWorldTrendStage>(MessageId.CSGetTheWorldTrendStage);
            return (stage.Stage, stage.Isfinished, own.Ask(MessageId.ReqAdvancementRank, new ReqAdvancementRank { Rank = rank }).Error);
        }
    }

    /// <summary>
    /// City 7 alone ends the stage. Of other cities three are too few, and the fourth is enough.
    /// </summary>
    [Theory]
    [InlineData(new uint[] { 7 }, 2u)]
    [InlineData(new uint[] { 8, 15, 18 }, 1u)]
    [InlineData(new uint[] { 8, 15, 18, 19 }, 2u)]
    public void A_stage_ends_on_its_early_day_when_the_city_it_asks_for_or_enough_others_are_taken(uint[] taken, uint stageThen)
    {
        using var fresh = new TestWorld(new LocalWorldOptions { Tables = "", Time = new ManualTime() });
        using var own = fresh.Enter("new").Game;
        fresh.World.Arrange("new", ruler =>
        {
            ruler.Record.Force = 5;
            // The greatest possible damage brings a city down in a single strike, and each strike
            // must report success.
            Assert.All(taken, city => Assert.True(CityWalls.Strike(ruler, city, uint.MaxValue)));
        });
        // Taking the cities isn't enough by itself: the stage may end only when its early day has
        // come.
        Assert.Equal(1u, Stage());
        fresh.World.Pass(TimeSpan.FromDays(1));
        Assert.Equal(stageThen, Stage());

        uint Stage() => own.Ask<SCGetTheWorldTrendStage>(MessageId.CSGetTheWorldTrendStage).Stage;
    }

    [Fact]
    public void Computer_rulers_build_no_house_above_the_level_of_their_headquarters()
    {
        test.World.Pass(TimeSpan.FromHours(6));
        test.World.Arrange(realm =>
        {
            var houses = Enum.GetValues<CampType>().Where(type => type is > CampType.BaseCamp and <= CampType.SwapCamp).ToArray();
            var camps = realm.Rulers.Computers.Select(ruler => ruler.Get<CampYard>()).ToArray();
            // Makes sure that at least one computer ruler has raised the headquarters and spent
            // coins. If none had built anything, the check below would prove little.
            Assert.Contains(camps, camp => camp.Level(CampType.BaseCamp) > 1 && camp.Player.Get<Deeds>().Ever(GoalType.SHOP_COIN_COST) > 0);
            // Compares the highest house of each camp with its headquarters. The range begins at
            // 1, so a camp without any house fails too.
            Assert.All(camps, camp => Assert.InRange(houses.Max(camp.Level), 1u, camp.Level(CampType.BaseCamp)));
        });
    }

    [Fact]
    public void Changed_records_are_sent_before_the_award_and_an_empty_award_is_sent_too()
    {
        var token = start.Items.Items.Single(item => item.Id == 11);
        game.Pushes.Clear();
        game.Ask<UseItemAck>(MessageId.ReqUseItem, new ReqUseItem { ItemId = token.Uid, Num = 2 });
        // Both the used item and the soldiers it brings, 100 for each token, must be up to date
        // before the client hears of the award.
        Assert.Equal([MessageId.ReqItem, MessageId.UpdatePlayerAck, MessageId.GiveAward], game.Pushes.Select(push => push.Type));
        Assert.Equal(start.PlayerData.Soldiers[0] + 200, game.Pushed<UpdatePlayerAck>(MessageId.UpdatePlayerAck).Player.Soldiers[0]);

        game.Pushes.Clear();
        // The award and the camp's message are queued before the records change, but the records
        // must still go out first and the award last.
        test.World.Arrange(SampleNames.Ruler, ruler =>
        {
            ruler.Give(new Award());
            ruler.Push(MessageId.ReqCampState, null);
            ruler.Record.Coin++;
            ruler.Heroes.First().Exp++;
        });
        game.Ask(MessageId.CSHeartbeatReq);
        Assert.Equal([MessageId.ReqHero, MessageId.UpdatePlayerAck, MessageId.ReqCampState, MessageId.GiveAward], game.Pushes.Select(push => push.Type));
    }

    [Fact]
    public void Changes_during_a_client_s_loading_are_sent_when_it_is_ready()
    {
        // The client has entered but hasn't yet sent ReqGetPushSet, which tells the server that it
        // is ready. Until then a change must be held back, even when the client sends a heartbeat.
        var (loading, snapshot) = test.Enter("slow");
        using var _ = loading;
        Assert.Equal(1u, snapshot.Attrs.Attr.Single(attribute => attribute.Key == USER_ATTR.SVR_FOREVER_RESOURCES_SOLDIER_LEVEL).Value);
        test.World.Give("slow", AwardItemType.COIN, 7);
        loading.Ask(MessageId.CSHeartbeatReq);
        Assert.Empty(loading.Pushes);
        loading.Ask(MessageId.ReqGetPushSet);
        Assert.Equal(snapshot.PlayerData.Coin + 7, loading.Pushed<UpdatePlayerAck>(MessageId.UpdatePlayerAck).Player.Coin);
    }
}
