/*
 * Checks draws, banquets and hiring in two ways. Some tests send requests through the client and
 * compare error codes, others change the ruler inside test.World.Arrange and examine the heroes
 * that come out. The base class has already entered the sample ruler, so a test starts with the
 * bag that start describes and with a clock that stands still until time.Pass. Pushes can be read
 * only after a request whose reply the client has waited for.
 */
using Hufu.LocalServer;
using Hufu.LocalServer.Camp;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Quests;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.Server.Tests;

/// <summary>Checks that the servers refuse requests that break the rules of draws, recruiting and banquets.</summary>
public sealed class RecruitingTests : RulerTest
{
    private const uint VillageLetter = 5060;

    /// <summary>
    /// Item 5061 is refused both as a letter and as an invitation. The village letter doesn't take
    /// two invitations. Letter 5062 accepts 5063 with 5068, but neither 5063 twice nor 5067 with
    /// 5068, so both the number and the kind of the invitations must fit the letter.
    /// </summary>
    [Theory]
    [InlineData(5061u, new uint[0], ErrorCode.ItemTypeError)]
    [InlineData(VillageLetter, new uint[] { 5061 }, ErrorCode.ItemTypeError)]
    [InlineData(VillageLetter, new uint[] { 5063, 5064 }, ErrorCode.WrongNumber)]
    [InlineData(VillageLetter, new uint[] { 5067 }, ErrorCode.DataError)]
    [InlineData(5062u, new uint[] { 5063, 5063 }, ErrorCode.WrongNumber)]
    [InlineData(5062u, new uint[] { 5067, 5068 }, ErrorCode.DataError)]
    [InlineData(5062u, new uint[] { 5063, 5068 }, ErrorCode.NoError)]
    public void Each_invitation_needs_a_seat_of_its_rank(uint letter, uint[] invitations, ErrorCode expected)
    {
        // Pushes from entering the game may still be in the list and would be mistaken for the
        // result of this request.
        game.Pushes.Clear();
        Assert.Equal(expected, Host(letter, invitations));
        // The bag must be pushed exactly when the banquet is accepted. The push has to precede the
        // reply, because the client stops reading there.
        Assert.Equal(expected == ErrorCode.NoError, game.Pushes.Exists(push => push.Type == MessageId.ReqItem));
    }

    [Fact]
    public void Five_banquets_go_on_at_once_beside_those_of_a_rank()
    {
        Assert.All(Enumerable.Range(0, 5), _ => Assert.Equal(ErrorCode.NoError, Host(VillageLetter)));
        Assert.Equal(ErrorCode.BanquetIsMax, Host(VillageLetter));
        // Only the clock changes between the refusal and the next success, so the earlier banquets
        // must have ended by themselves.
        time.Pass(TimeSpan.FromHours(25));
        Assert.Equal(ErrorCode.NoError, Host(VillageLetter));
    }

    [Fact]
    public void Limited_pools_take_turns_and_draws_count_for_the_day()
    {
        var left = OpenTimes();
        // One of the two pools is closed and has 0 seconds left. For example, 3600 and 0 make pool
        // 5 the open one and pool 6 the closed one.
        var (open, closed) = left[0] > 0 ? (5u, 6u) : (6u, 5u);
        Assert.Equal(ErrorCode.DataError, game.Ask(MessageId.ReqRaffleHero, new ReqRaffleHero { Id = closed, Num = 1 }).Error);
        Assert.Equal(ErrorCode.NoError, game.Ask(MessageId.ReqRaffleHero, new ReqRaffleHero { Id = open, Num = 10 }).Error);
        var counters = game.Pushed<SCUpdateUserAttrsForCliAck>(MessageId.CSUpdateUserAttrsForCli).Attrs.Attr;
        // A single request for ten heroes counts as ten draws. The refused request before it must
        // not be counted.
        Assert.Equal(10u, counters.Single(counter => counter.Key == USER_ATTR.SVR_DAY_RAFFLE_HERO_TIMES).Value);
        // The closed pool has 0, so the maximum is the time that the open pool has left. After it
        // the pools must have changed places: 3600 and 0 become 0 and a positive number.
        time.Pass(TimeSpan.FromSeconds(left.Max()));
        Assert.Equal(left.Select(seconds => seconds == 0), OpenTimes().Select(seconds => seconds > 0));
    }

    [Theory]
    [InlineData(2u, ErrorCode.DataError)]
    [InlineData(3u, ErrorCode.NoError)]
    public void Of_the_halls_of_the_countries_only_his_own_is_open(uint pool, ErrorCode expected) =>
        Assert.Equal(expected, game.Ask(MessageId.ReqRaffleHero, new ReqRaffleHero { Id = pool, Num = 10 }).Error);

    [Fact]
    public void The_first_guests_are_heroes_whom_he_has_not_had() => test.World.Arrange(SampleNames.Ruler, static ruler =>
    {
        uint[] strangers = [2, 5, 29];
        Assert.Contains(Invite(ruler, strangers), strangers);
    });

    [Fact]
    public void The_first_guests_leave_out_whom_the_guide_will_bring() => test.World.Arrange(SampleNames.Ruler, static ruler =>
    {
        // The test above accepts this hero as a guest. Here he must stay away, because the ruler
        // is put back to the start of the tutorial.
        const uint GuidesGift = 29;
        uint[] strangers = [2, 5, 30];
        ruler.Record.NewGuide = 0;
        ruler.Record.Gold = 100_000;
        // One draw could miss the guide's hero by chance, so the draw is repeated. Invite resets
        // the known heroes each time, so each round starts with the same four strangers.
        for (var i = 0; i < 8; i++)
            Assert.Contains(Invite(ruler, [.. strangers, GuidesGift]), strangers);
    });

    [Fact]
    public void Nobody_who_stands_by_a_ruler_comes_as_a_stranger() => test.World.Arrange(SampleNames.Ruler, static ruler =>
    {
        const int Village = 1;
        const uint Lord = 9;
        var duel = ruler.Realm.Tables.Get<NewAdvEventTable>().find(static row => row.SubType == NewAdvEventSubType.SINGLE_HANDED)!;
        // The array completes the search before the first hero is dismissed, so the loop doesn't
        // read a list that it is changing. The lord must not be among the ruler's heroes, or his
        // absence from the guests would prove nothing about lords.
        foreach (var hero in Recruiting.OfClass(ruler, Lord).Concat(Recruiting.OfClass(ruler, (uint)duel.EnemyTeam)).ToArray())
            Recruiting.Dismiss(ruler, hero);
        // With the highest level that the duel allows, a low level can't be the reason why the
        // duel is missing.
        ruler.Record.Level = (uint)duel.LvLimit[^1];
        Recruiting.Give(ruler, (uint)duel.EnemyTeam);
        ruler.Get<Adventures>().All.Clear();
        var giver = ruler.Realm.Tables.Get<NewAdvWareHouseTable>().find(row => row.Groups.Contains(duel.GroupID))!;
        var inquiries = ruler.Get<Adventures>().Inquiries(giver).Left;
        var others = ruler.Realm.Tables.Get<NewAdvEventTable>().filter(row => row != duel && giver.Groups.Contains(row.GroupID) && Adventures.Suits(row, ruler));
        // Keeps just as many other events as there are inquiries left. With 3 left and 10 suitable
        // events, 7 are deleted, and the duel would compete with 3 for 3 places. A duel that was
        // wrongly allowed would therefore be likely to show up.
        ruler.Realm.Tables.Get<NewAdvEventTable>().delete(others.Skip((int)inquiries).Contains);
        Assert.DoesNotContain(duel.ID, ruler.Get<CampVisitors>().Present(giver));

        var feasts = ruler.Get<Banquets>().All;
        feasts.Clear();
        for (var i = 0; i < 20; i++)
            BanquetAnswers.Open(ruler, Village);
        // Feasts hold ids of cards, while challengers and OfClass use classes. The cards are
        // translated so that both kinds of guests can be compared.
        var guests = feasts.SelectMany(static feast => feast.Heros).Select(card => (uint)ruler.Realm.Tables.Get<HeroHeroTable>().findById((int)card)!.Class);
        uint[] met = [.. guests, .. ruler.Get<Challengers>().All.Select(static hero => hero.Heroclass)];
        Assert.DoesNotContain(Lord, met);
        Assert.DoesNotContain(met, known => Recruiting.OfClass(ruler, known).Any());
    });

    [Fact]
    public void A_hero_who_joins_a_ruler_no_longer_challenges_him()
    {
        // The ruler needs at least one challenger, because the first one is turned into the duel's
        // foe below.
        Assert.NotEmpty(game.Ask<GetHeroChallenges>(MessageId.CSGetHeroChallenge).Challenge);
        test.World.Arrange(SampleNames.Ruler, static ruler =>
        {
            var tables = ruler.Realm.Tables;
            var duel = tables.Get<NewAdvEventTable>().find(static row => row.SubType == NewAdvEventSubType.SINGLE_HANDED)!;
            var foe = (uint)duel.EnemyTeam;
            foreach (var hero in Recruiting.OfClass(ruler, foe).ToArray())
                Recruiting.Dismiss(ruler, hero);
            var own = ruler.Get<Adventures>();
            var challengers = ruler.Get<Challengers>().All;
            // Removes earlier runs of the duel, so that exactly one exists after Begin and the
            // count must fall by exactly one.
            own.All.RemoveAll(adventure => adventure.Eid == duel.ID);
            own.Begin(1, duel);
            challengers[0].Heroclass = foe;
            var others = (own.All.Count - 1, challengers.Count - 1);
            Recruiting.Give(ruler, (uint)tables.Get<HeroHeroTable>().findByClass((int)foe)!.ID);
            Assert.Equal(others, (own.All.Count, challengers.Count));
            Assert.DoesNotContain(own.All, adventure => adventure.Eid == duel.ID);
            Assert.DoesNotContain(challengers, hero => hero.Heroclass == foe);
        });
        // The client reads only while it waits for a reply. This request collects the pushes that
        // the change above has caused.
        game.Ask(MessageId.ReqGetPushSet);
        Assert.Single(game.Pushed<UpHeroChallenge>(MessageId.SCGetHeroChallenge).Delchallenge);
        Assert.NotEqual(0, game.Pushed<NewAdvEventack>(MessageId.NewAdvEventDoneReq).Eventid);
    }

    [Fact]
    public void A_resident_is_hired_once_whoever_else_has_his_card()
    {
        var hire = new ReqRecruitHero { RecruitId = 4 };
        test.World.Give(SampleNames.Ruler, AwardItemType.HERO, 1, 5);
        test.World.Arrange(SampleNames.Ruler, player =>
        {
            // One less than the price of 300. The high total must not help, since only the current
            // contribution pays.
            player.Record.Contribution = 299;
            player.Record.ContributionTotal = 9000;
        });
        Assert.Equal(ErrorCode.NotEnoughContribution, game.Ask(MessageId.ReqRecruitHero, hire).Error);
        test.World.Arrange(SampleNames.Ruler, player => player.Record.Contribution = 300);
        Assert.Equal(ErrorCode.NoError, game.Ask(MessageId.ReqRecruitHero, hire).Error);
        // The contribution hasn't been refilled since the hire, yet the answer must be that the
        // resident is already hired, not that the contribution is too low.
        Assert.Equal(ErrorCode.AlreadyRecruited, game.Ask(MessageId.ReqRecruitHero, hire).Error);
    }

    [Fact]
    public void Nobody_is_for_hire_twice_and_no_lord_at_all() => test.World.Arrange(SampleNames.Ruler, static ruler =>
    {
        const int Jianye = 9;
        var tables = ruler.Realm.Tables;
        var shop = tables.Get<ShopShopTable>().find(static row => row.ID == Tavern.HeroShop)!;
        var lords = tables.Get<ForceForceTable>().filter(static force => force.CanChoose).Select(static force => force.Leader);
        var residents = tables.Get<RecruitRecruitTable>().filter(static row => row.City == Jianye).Select(static row => row.Hero);
        ruler.Record.CityId = Jianye;
        // The choice of wanderers can differ from call to call, so one good list would prove
        // little.
        for (var i = 0; i < 20; i++)
        {
            var wanderers = Tavern.Wanderers(ruler, shop).ConvertAll(static hero => (int)hero.ItemId);
            // Counting different heroes finds repeated ones as well as a list that is too short.
            Assert.Equal(shop.GoodsNumber, wanderers.Distinct().Count());
            Assert.Empty(wanderers.Intersect([.. lords, .. residents]));
        }
    });

    /// <summary>Draws a hero from the pool. Before that, marks all heroes of the pool as known to the player, except the strangers.</summary>
    /// <param name="strangers">Heroes whom the player hasn't had yet.</param>
    /// <returns>Id of the hero's card.</returns>
    private static uint Invite(LocalServer.Account.Player ruler, uint[] strangers)
    {
        const uint Realm = 1;
        var known = ruler.Get<HeroBook>().Known;
        // The order matters: the strangers are guests of this pool too, so adding the pool last
        // would make them known again.
        known.UnionWith(FeastHeroCustom.findById(ruler.Realm.Tables.Get<FeastHeroTable>(), (int)Realm).Select(static guest => (uint)guest.HeroID));
        known.ExceptWith(strangers);
        var guest = DrawAnswers.Draw(ruler, new ReqRaffleHero { Id = Realm, Num = 1 }).HeroUId.Single();
        return ruler.Heroes.Single(hero => hero.Udid == guest).Id;
    }

    /// <summary>
    /// Seconds left for pools 5 and 6, in that order. A closed pool has 0.
    /// </summary>
    private int[] OpenTimes() => [.. game.Ask<SCGetSpecialRaffleTime>(MessageId.CSGetSpecialRaffleTime, new CSGetSpecialRaffleTime { Id = { 5, 6 } }).LeftTime];

    /// <summary>
    /// Finds the stack in the bag as it was on entering. Fails unless there is exactly one stack of
    /// the item. Naming an item twice gives the same Uid twice.
    /// </summary>
    private ulong Stack(uint item) => start.Items.Items.Single(stack => stack.Id == item).Uid;

    private ErrorCode Host(uint letter, params uint[] invitations) =>
        game.Ask(MessageId.ReqCreateBanquet, new ReqCreateBanquet { BanquetItemUid = Stack(letter), InvitationUid = { invitations.Select(Stack) } }).Error;
}
