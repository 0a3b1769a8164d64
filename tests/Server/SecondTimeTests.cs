/*
 * Lets the sample ruler repeat or redirect an action while its predecessor is still running, then
 * compares the totals with what both together should give. The tests mostly change the ruler
 * through Arrange, read him through Look, and move the clock with time.Pass or PassUntilArrival.
 * Since the clock stands still otherwise, remaining times and stores can be compared exactly. The
 * last test covers changes that are undone when a request is refused.
 */
using Hufu.LocalServer;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Camp;
using Hufu.LocalServer.Gathering;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.World;
using Hufu.Tables;
using Hufu.Tests.Shared;
using NetMsg;
using CardType = NetMsg.CSGetDiscountAwardReq.Types.CardType;
using RunTargetType = Shareproto.RunTargetType;

namespace Hufu.Server.Tests;

/// <summary>
/// Checks that nothing is lost or counted twice if a player acts again before an earlier action has ended, for example uses a second boost while the
/// first one is still active.
/// </summary>
public sealed class SecondTimeTests : RulerTest
{
    private const uint WeekCard = 1;
    private const uint FarmBoost = 5041;
    /// <summary>
    /// Two boosts must therefore leave 2 * 2 * 3600 = 14,400 seconds.
    /// </summary>
    private const uint HoursOfBoost = 2;
    /// <summary>
    /// PassUntilArrival reads the current march of this team, so the team must be on the road when
    /// it is called.
    /// </summary>
    private const int Team = 4;

    [Fact]
    public void The_fourth_crew_builds_beside_the_third()
    {
        Arrange(static ruler =>
        {
            // Exactly the price of all slots together, with no bound gold to fall back on. If the
            // gold is 0 afterwards, each slot was paid for once and the refused requests cost
            // nothing.
            ruler.Record.Gold = (uint)ruler.Realm.Tables.Get<CampBuildingUpgradePosTable>().filter(static _ => true).Sum(static slot => slot.Money);
            ruler.Record.Bindgold = 0;
            ruler.Record.Coin = ruler.Record.Stamina = ruler.Record.Wood = ruler.Record.Stone = ruler.Record.Iron = 100_000_000;
            ruler.Get<CampYard>().SetLevel(CampType.BaseCamp, 20);
        });
        // The calls run from left to right. The fourth crew can't be hired before the third, and
        // not a second time.
        Assert.Equal([ErrorCode.CampBuildingUpgradePosCanNotBuy, ErrorCode.NoError, ErrorCode.NoError, ErrorCode.CampBuildingUpgradePosAlreadyHave], [Hire(4), Hire(3), Hire(4), Hire(4)]);
        Assert.Equal(0u, Look(static ruler => ruler.Record.Gold));
        foreach (var house in CampYard.Stores)
            game.Ask(MessageId.ReqLevelUpCamp, new ReqLevelUpCamp { Type = house });
        // The replies to the upgrades are ignored, because only the number of houses under
        // construction matters. The barracks and the armoury are counted too, since work on them
        // would also occupy crews.
        Assert.Equal(4, Look(static ruler => CampYard.Stores.Append(CampType.BarrackCamp).Append(CampType.ArmoryCamp).Count(house => ruler.Get<CampYard>().Building(house).Ready > 0)));

        ErrorCode Hire(uint crew) => game.Ask(MessageId.CSCampBuyBuildingUpgradePos, new CSCampBuyBuildingUpgradePos { Pos = crew }).Error;
    }

    [Fact]
    public void A_second_week_card_begins_when_the_first_one_ends()
    {
        Buy();
        time.Pass(TimeSpan.FromDays(3));
        Buy();
        var days = 0;
        // Fetches one award a day until one is refused. The cards cover 14 days, of which 3 have
        // passed, so 11 awards remain. If the second card replaced the first, there would be only
        // 7.
        for (; game.Ask(MessageId.CSGetDiscountAwardReq, new CSGetDiscountAwardReq { Type = CardType.Week }).Error == ErrorCode.NoError; days++)
            time.Pass(TimeSpan.FromDays(1));
        Assert.Equal(2 * 7 - 3, days);

        // Places an order and completes it at once, without a payment by the client.
        void Buy() => Arrange(static ruler => ruler.Get<Purchases>().Finish(ruler.Get<Purchases>().Order(Purchases.Find(ruler, WeekCard)!)));
    }

    [Fact]
    public void A_second_boost_lengthens_the_first()
    {
        Arrange(static ruler => Bag.Put(ruler, FarmBoost, 2));
        // Looks up the stack before each use, since the first use has changed it.
        for (var i = 0; i < 2; i++)
            game.Ask<UseItemAck>(MessageId.ReqUseItem, new ReqUseItem { ItemId = Look(static ruler => Bag.Stack(ruler, FarmBoost)!.Uid), Num = 1 });
        // There must be one longer boost, not two that run side by side.
        var boost = Assert.Single(Look(static ruler => ruler.Get<CampYard>().Show(CampType.FarmlandCamp).SpeedUp));
        Assert.Equal(2 * HoursOfBoost * 3600, boost.LeftTime);
    }

    [Fact]
    public void A_load_that_is_carried_on_to_another_point_is_paid_once()
    {
        var points = start.ResourceInfo.Info.OrderByDescending(static point => point.ResourceNum).Take(2).Select(static point => point.Uid).ToArray();
        var stores = Look(Stores);
        var inPoints = InPoints();
        // In the second round the team goes straight from the first point to the second, with its
        // load and without a stop at home.
        foreach (var point in points)
        {
            Arrange(ruler => ruler.Get<Marches>().Send(Team, RunTargetType.RunToResource, point));
            PassUntilArrival(Team);
            time.Pass(TimeSpan.FromMinutes(2));
        }

        Arrange(static ruler => ruler.Get<Marches>().SendHome(Team));
        var taken = inPoints - InPoints();
        // The load is still on the road, so the points have less but the stores must not have
        // grown yet.
        Assert.Equal((true, stores), (taken > 0, Look(Stores)));
        PassUntilArrival(Team);
        Assert.Equal(taken, Look(Stores) - stores);

        // Sends the team out again and calls it back before it can gather anything. If the old
        // load were still noted on the team, it would be paid a second time here.
        Arrange(ruler => ruler.Get<Marches>().Send(Team, RunTargetType.RunToResource, points[0]));
        Arrange(static ruler => ruler.Get<Marches>().SendHome(Team));
        PassUntilArrival(Team);
        Assert.Equal(taken, Look(Stores) - stores);

        // Adds up what the two points show at the present moment, so that the difference of two
        // calls is what was taken in between.
        long InPoints() => Look(ruler => ruler.Get<ResourcePoints>().ShowDetails(points).Info.Sum(static point => point.ResourceNum));

        // Adds the four materials, so the test needn't know which of them the points yield.
        static long Stores(Player ruler) => ruler.Record.Stamina + ruler.Record.Wood + ruler.Record.Stone + ruler.Record.Iron;
    }

    [Fact]
    public void A_load_that_is_carried_into_a_war_comes_home_after_it()
    {
        ulong find = 0;
        Arrange(ruler =>
        {
            find = ruler.Get<ResourcePoints>().Reveal(ResourceType.RESOURCE_IRON, seconds: 7200).Id;
            ruler.Get<Marches>().Send(Team, RunTargetType.RunToResource, find);
        });
        PassUntilArrival(Team);
        time.Pass(TimeSpan.FromMinutes(2));
        var war = test.World.DeclareWar(start.PlayerData.Force).Id;
        // The team leaves the point for the war directly, so its load has to travel with it.
        Arrange(ruler => ruler.Get<Marches>().Send(Team, RunTargetType.RunToWorldWar, war));
        // The point's stored number minus the number shown now is what the team has gathered so
        // far.
        var load = Look(ruler => ruler.Get<ResourcePoints>().Find(find)!.ResourceNum - ruler.Get<ResourcePoints>().ShowDetails([find]).Info[0].ResourceNum);
        var iron = Look(static ruler => ruler.Record.Iron);
        PassUntilArrival(Team);
        // Arriving at the war must not pay out the load. Checking that the load isn't 0 keeps the
        // last comparison from passing without any iron.
        Assert.Equal((true, iron), (load > 0, Look(static ruler => ruler.Record.Iron)));

        // Long enough for the war to end and the team to march home.
        time.Pass(TimeSpan.FromHours(4));
        Assert.Equal((true, iron + load), Look(static ruler => (ruler.Get<Marches>().IsHome(Team), ruler.Record.Iron)));
    }

    /// <summary>
    /// Requests can change data of the whole realm as well as the player's own. If a request is refused, both changes must be undone.
    /// </summary>
    [Fact]
    public void What_a_refused_request_has_done_to_the_realm_is_taken_back_too()
    {
        const uint City = 5;
        var before = Look(State);
        // The second round shows that the state is still sound after the first undo, and that a
        // further refusal is undone as well.
        for (var time = 0; time < 2; time++)
        {
            Assert.Throws<LocalServer.Net.Refusal>(() => Arrange(static ruler =>
            {
                // Both changes happen before the refusal is thrown, one to the player and one to
                // the realm, so there is something to undo in each.
                ruler.Record.Coin++;
                ruler.Realm.Land.City(City)!.Wood++;
                throw new LocalServer.Net.Refusal(ErrorCode.WrongType);
            }));
            Assert.Equal(before, Look(State));
        }

        // Returns the numbers themselves rather than the records, so the values read before can't
        // change along with them.
        static (uint, uint) State(Player ruler) => (ruler.Record.Coin, ruler.Realm.Land.City(City)!.Wood);
    }

    private void Arrange(Action<Player> change) => test.World.Arrange(SampleNames.Ruler, change);
}
