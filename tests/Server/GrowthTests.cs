/*
 * Checks recruiting, hero growth and soldier training by comparing what the servers push after a
 * request with start, the state received at login. Time-dependent tests move the test clock by
 * exactly the wait that the servers report. The last test works without a client: it calls the
 * answering methods directly on a new ruler inside the world, where a refusal arrives as an
 * exception and not as an error code in a reply.
 */
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.Weapons;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Server.Tests;

/// <summary>Tests recruiting, improving and equipping heroes, and the player's own progress. Each price must be paid exactly once.</summary>
public sealed class GrowthTests : RulerTest
{
    [Fact]
    public void The_sample_ruler_s_login_contains_gear_stories_adventures_and_resource_points()
    {
        Assert.NotEmpty(start.Equips);
        Assert.NotEmpty(start.BioHeroInfo.Info);
        Assert.NotEmpty(start.BioCountryInfo.Info);
        Assert.Contains(start.Newadv.Wares, giver => giver.Events.Count > 0);
        Assert.All(start.ResourceInfo.Info, point => Assert.True(point is { ResourceNum: > 0, LeftTime: > 0, PosId: > 0 }));
        // Needed besides the check above, because Assert.All also passes for an empty list.
        Assert.NotEmpty(start.ResourceInfo.Info);
        // The upper 32 bits of the id must be in use. An id below 4,294,967,296 would give 0 after
        // the shift and fail.
        Assert.Contains(start.ForceResourceInfo.ForceResources, point => point.Force != 0 && point.Uid >> 32 != 0);
    }

    [Fact]
    public void Giving_wine_to_a_guest_at_a_banquet_brings_the_hero_and_uses_up_the_wine()
    {
        var feast = Assert.Single(start.BanquetInfo.Info);
        var reply = game.Ask<BanquetHeroAck>(MessageId.ReqBanquetHero, new ReqBanquetHero { Uid = feast.Uid });
        var hero = game.Pushed<HeroAck>(MessageId.ReqHero).Heros.Single();
        Assert.Equal(reply.HeroUid, hero.Udid);
        Assert.Contains(hero.Id, feast.Heros);
        var wine = game.Pushed<ItemAck>(MessageId.ReqItem).Items.Single();
        // The pushed item carries the number that remains, not the difference, so one wine less
        // than at login is expected.
        Assert.Equal(start.Items.Items.Single(item => item.Uid == wine.Uid).Num - 1, wine.Num);
        var after = game.Pushed<BanquetInfoAck>(MessageId.ReqBanquetInfo).Info.Single();
        // Exactly one guest is marked as won. A guest is marked as having left only if the reply
        // named one, so the second count is 0 or 1.
        Assert.Equal((1, reply.LeftHeroId == 0 ? 0 : 1), (after.Banquet.Count(won => won), after.Left.Count(left => left)));
    }

    [Fact]
    public void One_draw_a_day_is_free()
    {
        Assert.Single(game.Ask<RaffleHeroAck>(MessageId.ReqRaffleHero, new ReqRaffleHero { Id = 1, Num = 1 }).HeroUId);
        // Without a push of the player's data, no price was taken for the free draw.
        Assert.DoesNotContain(game.Pushes, push => push.Type == MessageId.UpdatePlayerAck);
        Assert.Equal(10, game.Ask<RaffleHeroAck>(MessageId.ReqRaffleHero, new ReqRaffleHero { Id = 1, Num = 10 }).HeroUId.Count);
        var left = game.Pushed<UpdatePlayerAck>(MessageId.UpdatePlayerAck).Player;
        // Gold and bound gold are compared as a sum, so the test doesn't depend on which of them
        // pays.
        Assert.Equal(start.PlayerData.Gold + start.PlayerData.Bindgold - Table<FeastPoolTable>().row(0).TenPrice, left.Gold + left.Bindgold);
        var wait = game.Ask<RaffleHeroTimesAck>(MessageId.ReqRaffleHeroTimes, new ReqRaffleHeroTimes { Id = { 1 } }).Datas[0].FreeRaffLeftTime;
        // Waits exactly as long as the servers say, so a countdown that is even one second too
        // short fails the next check.
        time.Pass(TimeSpan.FromSeconds(wait));
        Assert.Equal(0u, game.Ask<RaffleHeroTimesAck>(MessageId.ReqRaffleHeroTimes, new ReqRaffleHeroTimes { Id = { 1 } }).Datas[0].FreeRaffLeftTime);
    }

    [Fact]
    public void An_experience_book_raises_a_hero_and_is_used_up()
    {
        var table = new ItemPropTable();
        table.Load(new FolderTableSource(TestWorld.Tables));
        var book = start.Items.Items.First(item => table.find(row => row.ID == item.Id)!.Type == ItemType.ITEM_BOOK_EXP);
        var hero = start.Heroes.Heros[^1];
        // Names the same stack twice with its full number. For a stack of 10 books this asks for
        // 20, and it must be refused as a whole: the next line checks that nothing was pushed.
        Assert.Equal(ErrorCode.WrongNumber, game.Ask(MessageId.ReqHeroUseItem, new ReqHeroUseItem { HeroId = hero.Udid, ItemId = { book.Uid, book.Uid }, Num = { book.Num, book.Num } }).Error);
        Assert.Empty(game.Pushes);
        game.Ask<HeroUserItemAck>(MessageId.ReqHeroUseItem, new ReqHeroUseItem { HeroId = hero.Udid, ItemId = { book.Uid }, Num = { book.Num } });
        var read = game.Pushed<HeroAck>(MessageId.ReqHero).Heros.Single();
        // Tuples compare the level first and the experience only when the levels are equal. Level
        // 5 with 0 experience therefore counts as more than level 4 with 900.
        Assert.True((read.Level, read.Exp).CompareTo((hero.Level, hero.Exp)) > 0);
        Assert.Equal(0u, game.Pushed<ItemAck>(MessageId.ReqItem).Items.Single().Num);
    }

    [Fact]
    public void Soldiers_can_be_collected_only_when_their_training_is_over()
    {
        game.Ask<CampBarrackSoldiersAck>(MessageId.ReqCampBarrackSoldiers, new ReqCampBarrackSoldiers { Id = 1, SoldiersNumber = 300 });
        Assert.Equal(ErrorCode.CampBarrackSoldiersNotFinished, game.Ask(MessageId.ReqCampBarrackSoldiers, new ReqCampBarrackSoldiers { Id = 1, SoldiersNumber = 300 }).Error);
        // Collecting too early isn't an error. It yields 0, and the soldiers stay in training.
        Assert.Equal([0u], Call());
        var room = game.Pushed<CampStateAck>(MessageId.ReqCampState).States.Single().Barracks[0];
        // OutputTime is a point in time in Unix seconds, so the current time is subtracted to get
        // the wait.
        time.Pass(TimeSpan.FromSeconds(room.OutputTime - time.GetUtcNow().ToUnixTimeSeconds()));
        Assert.Equal([300u], Call());
        Assert.Equal(start.PlayerData.Soldiers[0] + 300, game.Pushed<UpdatePlayerAck>(MessageId.UpdatePlayerAck).Player.Soldiers[0]);
        // A second collection yields 0, which shows that the 300 soldiers are handed out once.
        Assert.Equal([0u], Call());

        IEnumerable<uint> Call() => game.Ask<GetCampOutAck>(MessageId.ReqGetCampOut, new ReqGetCampOut { Type = { CampType.BarrackCamp }, Ids = { 1 } }).Output;
    }

    [Fact]
    public void Swallowed_cards_raise_a_hero_into_his_next_form_until_he_is_split() => test.World.Arrange(realm =>
    {
        var player = realm.Rulers.Create();
        var prices = player.Realm.Tables.Get<EvolveCostTable>();
        var card = player.Realm.Tables.Get<HeroHeroTable>().find(card => card is { Use: true, Star: 3 })!;
        // The hero starts one star level below the highest for a card of three stars, so a single
        // step takes him into the next form.
        var hero = Recruiting.Give(player, (uint)card.ID, starLevel: (uint)prices.getHeroMaxStarLevel(3, 0) - 1);
        // ToArray makes the heroes once. Without it, each pass over the sequence would recruit two
        // more.
        var eaten = Enumerable.Range(0, 2).Select(_ => Recruiting.Give(player, (uint)card.ID).Udid).ToArray();
        var weapon = player.Get<Armoury>().Weapons.Add(WeaponKind.Of(player, 1).Make(player.Realm.Chance));
        // One of the cards to be swallowed carries a weapon, to check later that the weapon is
        // freed and not lost with the card.
        weapon.Herouid = eaten[0];
        var request = new ReqEvolveHero { HeroId = hero.Udid, EatHeroId = { eaten } };
        // Supplies plenty of each material, so that coins are the only thing missing in the first
        // attempt.
        foreach (var material in prices.filter(_ => true).SelectMany(price => price.Materials).Distinct())
            Bag.Put(player, (uint)material, 1_000);
        Assert.Equal(ErrorCode.NotEnoughNormalMoney, Assert.Throws<Refusal>(() => GrowthAnswers.Evolve(player, request)).Code);
        // The refused attempt must leave the hero and both cards in place.
        Assert.Equal(3, player.Heroes.Count);

        player.Record.Coin = 10_000_000;
        GrowthAnswers.Evolve(player, request);
        var next = EvolveEvolveTableCustom.findByFrom(player.Realm.Tables.Get<EvolveEvolveTable>(), card.ID)!.To;
        Assert.Equal(((uint)next, 1, 0ul), (hero.Id, player.Heroes.Count, weapon.Herouid));
        // The third part is read from the hero himself, so this mainly checks the first two.
        Assert.Equal(new StarStep(4, 1, (int)hero.StarLevel), StarStep.Of(player, hero));
        Assert.Equal(7, StarStep.Of(player, hero).Cards(prices));

        var split = new CSHeroBreakDownReq { HeroId = { hero.Udid }, Type = Splitting.Kind };
        BreakDownAnswers.BreakDown(player, split);
        // Splitting returns the seven cards counted above, all in the first form and at star level
        // 0. The same request can't succeed again, or the cards would be multiplied.
        Assert.Equal(Enumerable.Repeat(((uint)card.ID, 0u), 7), player.Heroes.Select(static hero => (hero.Id, hero.StarLevel)));
        Assert.Equal(ErrorCode.EvolveError, Assert.Throws<Refusal>(() => BreakDownAnswers.BreakDown(player, split)).Code);
    });
}
