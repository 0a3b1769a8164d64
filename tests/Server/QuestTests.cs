/*
 * Checks how quests are offered, accepted, done and paid. Many tests work inside
 * test.World.Arrange, which hands them the player as the servers hold him: they set his office,
 * city, heroes and quest log, and then call CityHall.Offer or Calls.Draw directly. Where a request
 * itself is tested, Arrange prepares the quest, `game` sends the request, and Look or a reply
 * shows the result. The quests already in the log influence the next offer, so tests often empty
 * the log before they begin.
 */
using Hufu.LocalServer;
using Hufu.LocalServer.Battle;
using Hufu.LocalServer.Court;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Quests;
using Hufu.LocalServer.Samples;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.Sieges;
using Hufu.Tables;
using Hufu.Tests.Shared;
using NetMsg;
using ItemInfo = NetMsg.ItemInfo;
using QuestType = NetMsg.QuestType;
using Ruler = Hufu.LocalServer.Account.Player;

namespace Hufu.Server.Tests;

/// <summary>Checks that the city hall always offers quests of every kind, and only accepts a quest that is really done.</summary>
public sealed class QuestTests : RulerTest
{
    /// <summary>
    /// Quests are deputed with this item in the bag, one piece for each quest.
    /// </summary>
    private const uint DeputeLetter = 5003;

    [Fact]
    public void Every_office_is_offered_five_paid_quests_and_every_kind_comes_up()
    {
        // Collects the kinds over all offices, because a single office is offered only five of
        // them.
        var seen = new HashSet<QuestType>();
        test.World.Arrange(SampleNames.Ruler, ruler =>
        {
            var log = ruler.Get<QuestLog>();
            foreach (var office in ruler.Realm.Tables.Get<TitleTitleTable>())
            {
                ruler.Record.Title = (uint)office.ID;
                // Empties the log, so that the five quests counted below all belong to this
                // office.
                log.Drop(static _ => true);
                CityHall.Restock(ruler);
                // Counts kinds and not quests, so two quests of one kind would count once and fail
                // the check.
                Assert.Equal(5, log.Quests.DistinctBy(quest => quest.Type).Count());
                Assert.All(log.Quests, quest => Assert.NotEmpty(quest.Reward!.Items));
                // Looks the row up for each office, since a missing one might not show in the five
                // quests that happen to be offered.
                Assert.NotNull(ruler.Realm.Tables.Get<QuestConscriptionTable>().find(row => row.Title == office.ID));
                seen.UnionWith(log.Quests.Select(quest => quest.Type));
            }
        });
        Assert.Equal(13, seen.Count);
    }

    [Fact]
    public void A_new_ruler_can_take_a_quest_at_once_and_one_more_from_the_board()
    {
        var (newcomer, entry) = test.Enter(SampleNames.Guided);
        using var client = newcomer;
        Assert.Equal(5, entry.QuestInfo.Count);
        var posted = client.Ask<RewardQuestAck>(MessageId.ReqRewardQuest).Quest;
        // The board must not show a quest above the player's own rank.
        Assert.All(posted, quest => Assert.InRange(quest.Rank, 1u, entry.PlayerData.Rank));
        client.Ask<AcceptRewardQuestAck>(MessageId.ReqAcceptRewardQuest, new ReqAcceptRewardQuest { QuestId = posted[0].Id });
        // `game` is a different player, so a quest from the newcomer's board must be unknown to
        // him.
        Assert.Equal(ErrorCode.QuestNotFound, game.Ask(MessageId.ReqAcceptRewardQuest, new ReqAcceptRewardQuest { QuestId = posted[0].Id }).Error);
        var open = entry.QuestInfo.Where(static quest => quest.State == QuestState.NotAcceptQuest).ToList();
        // The quest taken from the board must not stand in the way of this one, but a second quest
        // from the city hall is refused below.
        client.Ask<AcceptQuestAck>(MessageId.ReqAcceptQuest, new ReqAcceptQuest { QuestId = open[0].Uid });
        Assert.Equal(ErrorCode.TooManyRecvQuest, client.Ask(MessageId.ReqAcceptQuest, new ReqAcceptQuest { QuestId = open[1].Uid }).Error);
    }

    [Fact]
    public void Nobody_is_sent_to_visit_a_hero_who_serves_him()
    {
        test.World.Arrange(SampleNames.Ruler, static ruler =>
        {
            var offer = CityHall.Offer(ruler, QuestType.VisitQuest);
            // Each round gives the player the very hero whom the quest names, which must move the
            // quest on to another hero. If it stayed with the first one, the check in the second
            // round would find him among the followers.
            for (var followers = 0; followers < 5; followers++)
            {
                // Must be read again in each round, because the same quest names a new hero after
                // each gift.
                var host = offer.Data.Visit.HeroClass;
                Assert.Empty(Recruiting.OfClass(ruler, host));
                // The quest names a class of hero, but Give takes the ID of a card, so a usable
                // card of that class is looked up.
                Recruiting.Give(ruler, (uint)ruler.Realm.Tables.Get<HeroHeroTable>().find(card => card.Use && card.Class == host)!.ID);
            }
        });
    }

    /// <summary>
    /// Checks what happens to a quest about a hero when that hero joins the player. If the player has accepted the quest, the quest is completed.
    /// Otherwise, the quest is changed, so that it is about a different hero.
    /// </summary>
    [Theory]
    [InlineData(QuestType.VisitQuest)]
    [InlineData(QuestType.Befriend)]
    [InlineData(QuestType.Induce)]
    public void Who_joins_a_ruler_need_not_be_called_on_any_more(QuestType kind) => test.World.Arrange(SampleNames.Ruler, ruler =>
    {
        var (taken, other, offer) = (CityHall.Offer(ruler, kind), CityHall.Offer(ruler, kind), CityHall.Offer(ruler, kind));
        var host = HostOf(taken);
        // Gives the open offer the same hero as the accepted quest, so one arrival tests both
        // outcomes.
        SetHost(offer, host);
        // Any other hero will do here. This accepted quest must stay as it is when the first hero
        // joins.
        SetHost(other, host + 1);
        taken.State = other.State = QuestState.AcceptQuest;
        Recruiting.Give(ruler, (uint)ruler.Realm.Tables.Get<HeroHeroTable>().find(card => card.Use && card.Class == host)!.ID);
        Assert.Equal((QuestState.FinishQuest, QuestState.AcceptQuest, QuestState.NotAcceptQuest), (taken.State, other.State, offer.State));
        Assert.Equal((host, host + 1), (HostOf(taken), HostOf(other)));
        Assert.NotEqual(host, HostOf(offer));

        // A quest carries the data of its own kind only, and the others are null. The last step
        // has no null check, so a quest of an unexpected kind fails the test here.
        static uint HostOf(QuestInfoAck quest) => quest.Data.Visit?.HeroClass ?? quest.Data.Befriend?.HeroClass ?? quest.Data.Induce.HeroClass;

        static void SetHost(QuestInfoAck quest, uint host)
        {
            // The assignment is skipped where the data is null, so only the line for the quest's
            // own kind has an effect.
            quest.Data.Visit?.HeroClass = host;
            quest.Data.Befriend?.HeroClass = host;
            quest.Data.Induce?.HeroClass = host;
        }
    });

    [Fact]
    public void Nobody_is_sent_to_a_hero_whose_door_closes_when_a_city_is_lost()
    {
        test.World.Arrange(SampleNames.Ruler, static ruler =>
        {
            // Picks a hero who sets more than one condition for a visit and doesn't already stand
            // by the player.
            var host = ruler.Realm.Tables.Get<HeroHeroClassTable>().find(host => host.VisitCondition.Length > 1 && !Recruiting.StandsBy(ruler, (uint)host.ID))!;
            // The city is the second part of the condition: "3;7" would give city 7.
            var city = uint.Parse(host.VisitCondition[1].Split(';')[1]);
            // Gives this city to the player's force, so that the condition is met for now but
            // would fail if the city were lost.
            ruler.Realm.Land.City(city)!.Force = ruler.Record.Force;
            ruler.Record.CampCityId = (uint)host.City;
            // The door must be open at this moment. Otherwise, the check below would pass for a
            // hero who can't be visited anyway.
            Assert.True(Mansions.Welcomes(ruler, host));
            // Draws 200 times, because a single draw could miss the hero by chance.
            Assert.DoesNotContain((uint)host.ID, Enumerable.Range(0, 200).Select(_ => Calls.Draw(ruler, QuestType.VisitQuest, 1).Visit.HeroClass));
        });
    }

    /// <summary>
    /// The player is offered quests to visit heroes, and then a war starts. If the siege needs one of these heroes, the quest must get another hero.
    /// </summary>
    [Fact]
    public void Nobody_is_sent_to_visit_a_hero_whom_a_siege_needs()
    {
        var war = test.World.DeclareWar(SampleRuler.Force);
        test.World.Arrange(SampleNames.Ruler, static ruler =>
        {
            // Makes a quest for each hero who lives in a city, so whichever heroes the siege
            // takes, some quest names them beforehand.
            foreach (var host in ruler.Realm.Tables.Get<HeroHeroClassTable>().filter(static host => host.City > 0))
                CityHall.Offer(ruler, QuestType.VisitQuest).Data.Visit.HeroClass = (uint)host.ID;
        });
        // Passes one second more than the time to prepare, so that the siege has begun and its
        // field exists.
        test.World.Pass(TimeSpan.FromSeconds(Wars.SecondsToPrepare + 1));
        test.World.Arrange(SampleNames.Ruler, ruler =>
        {
            var tables = ruler.Realm.Tables;
            // The siege lists cards and the quests list classes, so the cards are turned into
            // classes before the comparison.
            var leaders = ruler.Realm.Get<Siege>(war.Id).Field!.Agents.Select(agent => tables.Get<HeroHeroTable>().findById((int)agent.Hero)!.Class).ToHashSet();
            // Visit is null for quests of other kinds, and OfType leaves those out.
            var hosts = ruler.Get<QuestLog>().Quests.Select(static quest => quest.Data.Visit).OfType<QuestVisit>()
                .Select(visit => tables.Get<HeroHeroClassTable>().findById((int)visit.HeroClass)!).ToList();
            Assert.NotEmpty(leaders);
            // Both lists must have entries, or the last check would pass without comparing
            // anything.
            Assert.NotEmpty(hosts);
            // A hero is also unsuitable if he lives in the city named by City2, even if he doesn't
            // lead anyone in the siege.
            Assert.DoesNotContain(hosts, host => leaders.Contains(host.ID) || host.City == war.City2);
        });
    }

    [Fact]
    public void A_newcomer_hunts_two_bands_and_is_not_sent_to_the_lord_whose_men_he_hunts()
    {
        const uint City = 4, ItsLord = 30;
        test.World.Arrange(SampleNames.Ruler, static ruler =>
        {
            ruler.Get<QuestLog>().Drop(static _ => true);
            ruler.Record.Title = 1;
            Array.ForEach(ruler.Get<Formations>().All, static formation => formation.HeroId.Clear());
            // The first hunt stays in the log when the second is offered, so the second must
            // choose a different band.
            Assert.NotEqual(Hunt(), Hunt());

            ruler.Record.CampCityId = City;
            // Both hunts are still in the log, and the lord of this city must not be drawn while
            // they are.
            Assert.DoesNotContain(ItsLord, Hosts());
            // A higher office must not bring the lord back, since the hunts are still there.
            ruler.Record.Title = 5;
            Assert.DoesNotContain(ItsLord, Hosts());
            ruler.Get<QuestLog>().Drop(static _ => true);
            // With the hunts gone, the lord is drawn again. This shows that they kept him away,
            // and not some other condition.
            Assert.Contains(ItsLord, Hosts());

            // A quest must not ask the player to visit a hero who will join them during the tutorial anyway.
            var done = ruler.Record.NewGuide;
            // Puts the tutorial back to its beginning, where the heroes it gives are still to
            // come.
            ruler.Record.NewGuide = 0;
            var guest = ruler.Realm.Tables.Get<HeroHeroClassTable>().find(host => host.City > 0 && GuideGifts.Promises(ruler, host.ID))!;
            ruler.Record.CampCityId = (uint)guest.City;
            Assert.DoesNotContain((uint)guest.ID, Hosts());
            ruler.Record.NewGuide = done;
            // The same hero in the same city is drawn once the tutorial is restored, so only its
            // promise had excluded him.
            Assert.Contains((uint)guest.ID, Hosts());

            uint Hunt() => CityHall.Offer(ruler, QuestType.BattleCateran).Data.Battle.EnemyTeam;

            // The set must be large enough for the checks that expect a hero, too. If he came up
            // once in ten independent draws, the chance of missing him in all 200 would be below
            // one in a billion.
            HashSet<uint> Hosts() => [.. Enumerable.Range(0, 200).Select(_ => Calls.Draw(ruler, QuestType.VisitQuest, 1).Visit.HeroClass)];
        });
    }

    [Fact]
    public void No_quest_speaks_the_words_of_the_last_one_of_its_kind()
    {
        test.World.Arrange(SampleNames.Ruler, static ruler =>
        {
            // Starts with a value that no dialog is expected to have, so that the first comparison
            // passes.
            var talk = uint.MaxValue;
            for (var i = 0; i < 12; i++)
            {
                // Emptying the log means that the last words can't be found in an old quest. The
                // servers must remember them elsewhere.
                ruler.Get<QuestLog>().Drop(static _ => true);
                // Puts a quest of another kind in between, which must not make the servers forget
                // the last words of the bandit quests.
                CityHall.Offer(ruler, QuestType.ConstructAgriculture);
                // Arguments are evaluated from left to right, so the old value is passed first and
                // the new one is then stored and compared with it.
                Assert.NotEqual(talk, talk = CityHall.Offer(ruler, QuestType.BattleCateran).Data.Dialog);
            }
        });
    }

    [Fact]
    public void After_the_guide_s_quest_the_fields_speak_other_words() => test.World.Arrange(SampleNames.Ruler, static ruler =>
    {
        var log = ruler.Get<QuestLog>();
        // With texts A and B, the first pass uses A, B, A and the second B, A, B. So the
        // tutorial's quest is tried with each text.
        for (var i = 0; i < 2; i++)
        {
            log.Drop(static _ => true);
            GuideQuests.Offer(ruler);
            var first = log.Quests.First(static quest => quest.Type == QuestType.ConstructAgriculture).Data.Dialog;
            Assert.NotEqual(first, CityHall.Offer(ruler, QuestType.ConstructAgriculture).Data.Dialog);

            // Offer a third quest of this type, so that the second pass of the loop begins with the other text. The quests of this type use two texts
            // in turn. With only two quests in each pass, both passes would begin with the same text.
            CityHall.Offer(ruler, QuestType.ConstructAgriculture);
        }
    });

    /// <summary>
    /// When the player accepts a quest against bandits, the strength of the bandits is adapted to the player's heroes. In this test, the player has
    /// no heroes in the formation when the quest is offered, and adds heroes before accepting the quest. The bandits must become stronger, but their
    /// leader must stay the same. Calculating their strength a second time must change nothing.
    /// </summary>
    [Fact]
    public void Bandits_are_a_match_for_whoever_hunts_them()
    {
        var hunt = new QuestInfoAck();
        ulong[] heroes = [];
        (uint Team, uint Leader, uint Met, uint First) offered = default;
        test.World.Arrange(SampleNames.Ruler, ruler =>
        {
            ruler.Get<QuestLog>().Drop(static _ => true);
            ruler.Record.Title = 1;
            var places = ruler.Get<Formations>().All[ruler.Get<Formations>().Current].HeroId;
            // Copies the ids first, because `places` is the formation's own list and the next step
            // empties it.
            heroes = [.. places];
            places.Clear();
            hunt = CityHall.Offer(ruler, QuestType.BattleCateran);
            // Even without heroes to measure against, the band must have some strength, but a
            // small one.
            Assert.InRange(Enemies(ruler), 1, 1000);
            offered = Band(ruler);
            places.Add(heroes);
        });
        game.Ask<AcceptQuestAck>(MessageId.ReqAcceptQuest, new ReqAcceptQuest { QuestId = hunt.Uid });
        var (enemies, own) = Look(ruler => (Enemies(ruler), HeroWorth.Of(ruler, [.. heroes.Select(ruler.Heroes.Find).OfType<HeroInfo>()]).Sum(static hero => hero.Power)));
        // The band must have at least half the strength of the heroes, though 6,000 is enough for
        // strong ones, and never more than all of it. Heroes worth 8,000 allow 4,000 to 8,000, and
        // heroes worth 20,000 allow 6,000 to 20,000.
        Assert.InRange(enemies, Math.Min(6000, own / 2), own);
        Assert.Equal(offered, Look(Band));
        // Accepting has already adapted the band once, so this is the second calculation.
        test.World.Arrange(SampleNames.Ruler, ruler => BanditHunts.Begin(ruler, ruler.Get<QuestLog>().Own(hunt.Uid)));
        Assert.Equal((offered, enemies), Look(ruler => (Band(ruler), Enemies(ruler))));

        // Looks the battle up by its id on each call, so a battle that was replaced in the
        // meantime is found in its present form.
        Encounter Battle(Ruler ruler) => ruler.Get<Battles>().Find(ruler.Get<QuestLog>().Own(hunt.Uid).Data.Battle.BattleId)!;

        int Enemies(Ruler ruler) => Battle(ruler).Enemies.Sum(enemy => HeroWorth.Of(ruler.Realm, enemy).Power);

        (uint Team, uint Leader, uint Met, uint First) Band(Ruler ruler)
        {
            // Takes the band from the quest and from the battle. If only one of them changed, the
            // player would be told of other bandits than he meets.
            var told = ruler.Get<QuestLog>().Own(hunt.Uid).Data.Battle;
            return (told.EnemyTeam, told.EnemyLeader, Battle(ruler).TeamId, Battle(ruler).Enemies[0].Id);
        }
    }

    /// <summary>
    /// Before the tutorial's second battle, the player gets a second hero. The strength of the bandits in this battle must depend on both heroes,
    /// even if the second hero isn't in the formation yet. The player adds this hero just before the fight.
    /// </summary>
    [Fact]
    public void The_guides_second_hunt_reckons_with_the_friend_who_rides_along()
    {
        const uint FirstHero = 6, Friend = 36;
        test.World.Arrange(SampleNames.Ruler, static ruler =>
        {
            ruler.Get<QuestLog>().Drop(static _ => true);
            ruler.Record.Title = 1;
            // Sets the tutorial to the page after which this hunt is offered, found by its name
            // instead of a fixed ID.
            ruler.Record.NewGuide = (uint)ruler.Realm.Tables.Get<TutorialClientTable>().find(static row => row.TutorialPage == "TutorialWinHero")!.ID;
            // Dismissing changes the list of heroes, so the loop runs over a copy.
            foreach (var hero in ruler.Heroes.ToArray())
                Recruiting.Dismiss(ruler, hero);
            Recruiting.Enlist(ruler, FirstHero);
            Recruiting.FillFirstPlaces(ruler);
            // The strength of the band while the player has one hero, who stands in the formation.
            var alone = BandFor(ruler);
            // The friend joins after the places were filled, and they aren't filled again, so he
            // belongs to the player without being in the formation.
            Recruiting.Enlist(ruler, Friend);
            var together = HeroWorth.Of(ruler, [.. ruler.Heroes]).Sum(static hero => hero.Power);
            // The band must grow by at least half and reach 50 to 60 percent of both heroes'
            // power. With 1,000 before and 4,000 for both heroes, the range is 2,000 to 2,400.
            Assert.InRange(BandFor(ruler), Math.Max(alone * 1.5, together * 0.5), together * 0.6);
        });

        // Each call offers a new quest with a battle of its own, so two calls compare two bands,
        // not one band at two times.
        static double BandFor(Ruler ruler) => ruler.Get<Battles>().Find(CityHall.Offer(ruler, QuestType.BattleCateran).Data.Battle.BattleId)!.Enemies
            .Sum(enemy => HeroWorth.Of(ruler.Realm, enemy).Power);
    }

    /// <summary>
    /// The tutorial has just explained which kinds of soldiers beat which. So the first bandits must be of a kind that the player's soldiers beat.
    /// </summary>
    [Fact]
    public void Whomever_a_newcomer_chooses_his_men_beat_those_whom_the_guide_has_him_hunt()
    {
        const uint Friend = 36;
        test.World.Arrange(SampleNames.Ruler, static ruler =>
        {
            var tables = ruler.Realm.Tables;
            ruler.Record.Title = 1;
            ruler.Record.NewGuide = (uint)tables.Get<TutorialClientTable>().find(static row => row.TutorialPage == "TutorialBornCity")!.ID;
            // Goes through each hero whom a newcomer may choose, since the right kind of enemy
            // depends on that choice.
            foreach (var choice in tables.Get<TutorialChooseFirstHeroTable>().filter(static _ => true).SelectMany(static row => row.Heroes))
            {
                ruler.Get<QuestLog>().Drop(static _ => true);
                foreach (var hero in ruler.Heroes.ToArray())
                    Recruiting.Dismiss(ruler, hero);
                // Both hunts are offered while the player has no heroes, so the bands can't yet
                // suit his soldiers. They must be adapted when he chooses.
                QuestInfoAck[] hunts = [CityHall.Offer(ruler, QuestType.BattleCateran), CityHall.Offer(ruler, QuestType.BattleCateran)];
                // The hero joins only now, after the offers, and his card tells which soldiers he
                // leads.
                var own = Recruiting.Card(ruler, Recruiting.Give(ruler, (uint)choice)).SoldierType;
                Assert.Equal(2, hunts.Select(static hunt => hunt.Data.Battle.EnemyTeam).Distinct().Count());
                Recruiting.Enlist(ruler, Friend);
                // Begins only the second hunt. The check below then covers a hunt that has begun
                // and one that is merely offered.
                BanditHunts.Begin(ruler, hunts[1]);
                var met = hunts.SelectMany(hunt => ruler.Get<Battles>().Find(hunt.Data.Battle.BattleId)!.Enemies).ToList();
                // An advantage above 1 means that the player's soldiers beat this kind. The
                // message names the choice that failed.
                Assert.All(met, enemy => Assert.True(SiegeRules.Of(tables).Advantage(own, (SoldierType)enemy.Soldiertype) > 1, $"{choice}"));
            }
        });
    }

    [Fact]
    public void Only_what_is_bought_at_the_market_counts_for_a_purchase()
    {
        const uint Market = 1;
        var order = new QuestInfoAck();
        test.World.Arrange(SampleNames.Ruler, ruler =>
        {
            ruler.Get<QuestLog>().Drop(static _ => true);
            order = CityHall.Offer(ruler, QuestType.Purchase);
            order.Data.Purchase.Target = 2;
            ruler.Record.Coin = 10_000_000;
            ruler.Record.Gold = 100_000;
            // Puts more pieces in the bag than the quest asks for, before it is accepted. They
            // must not count.
            Bag.Put(ruler, order.Data.Purchase.Item, 3);
        });
        game.Ask<AcceptQuestAck>(MessageId.ReqAcceptQuest, new ReqAcceptQuest { QuestId = order.Uid });
        Assert.Equal((2u, QuestState.AcceptQuest), Left());

        // Losing pieces must not add to what is still to be bought, just as gifts below must not
        // reduce it.
        test.World.Arrange(SampleNames.Ruler, ruler => Bag.Take(ruler, Stack(ruler)!, Stack(ruler)!.Num));
        Assert.Equal((2u, QuestState.AcceptQuest), Left());
        test.World.Arrange(SampleNames.Ruler, ruler => Bag.Put(ruler, order.Data.Purchase.Item, 5));
        Assert.Equal((2u, QuestState.AcceptQuest), Left());

        Buy();
        Assert.Equal((1u, QuestState.AcceptQuest), Left());
        Buy();
        Assert.Equal((0u, QuestState.FinishQuest), Left());

        // Older versions could save a purchase quest as unfinished although the player had already bought more than required. The next purchase must
        // finish such a quest.
        test.World.Arrange(SampleNames.Ruler, ruler =>
        {
            var old = ruler.Get<QuestLog>().Own(order.Uid);
            old.State = QuestState.AcceptQuest;
            // The target is now less than the 7 pieces in the bag (5 given and 2 bought). Both
            // numbers are unsigned, so simply subtracting the pieces taken out in the next step
            // would wrap around.
            old.Data.Purchase.Target = 1;
            Bag.Take(ruler, Stack(ruler)!, Stack(ruler)!.Num);
        });
        Buy();
        Assert.Equal(QuestState.FinishQuest, Left().State);

        void Buy()
        {
            // The shop is asked for a position and not an item, so the position is looked up in
            // the present list before each purchase.
            var place = game.Ask<ShopItemAck>(MessageId.ReqShopItem, new ReqShopItem { ShopId = Market }).Items.ToList().FindIndex(lot => lot.ItemId == order.Data.Purchase.Item);
            game.Ask<BuyShopAck>(MessageId.ReqBuyShop, new ReqBuyShop { ShopId = Market, ShopPos = (uint)place, BuyNum = 1 });
        }

        (uint Pieces, QuestState State) Left() => test.World.Look(SampleNames.Ruler, ruler =>
        {
            var quest = ruler.Get<QuestLog>().Own(order.Uid);
            // The target includes the pieces held, so it moves with the bag when nothing is
            // bought. With 3 pieces at the start it is 5, with none 2, and with 5 given pieces 7.
            // Two purchases raise the pieces to 6 and 7, which leaves 1 and then 0.
            return (quest.Data.Purchase.Target - (Stack(ruler)?.Num ?? 0), quest.State);
        });

        // Null when the bag has none of the item, which Left counts as 0 pieces.
        ItemInfo? Stack(Ruler ruler) => Bag.Stack(ruler, order.Data.Purchase.Item);
    }

    [Fact]
    public void Work_is_refused_from_afar_and_goods_of_the_wrong_kind()
    {
        var farming = start.QuestInfo[0];
        var goods = new QuestInfoAck();
        test.World.Arrange(SampleNames.Ruler, ruler =>
        {
            // Moves the player away from the city where his quests are to be done.
            ruler.Record.CityId = 1;
            goods = CityHall.Offer(ruler, QuestType.HandInItem);
            goods.State = QuestState.AcceptQuest;
        });
        // The player owns this stack, so the request below can only fail because the goods are of
        // the wrong kind.
        var decrees = start.Items.Items.Single(stack => stack.Id == 5001);
        var work = new ReqDoQuest { QuestId = farming.Uid, HeroIds = { start.Heroes.Heros[0].Udid } };
        Assert.Equal(ErrorCode.QuestPositionError, game.Ask(MessageId.ReqDoQuest, work).Error);
        // AddData names the stack by its Uid, not by the ID of the item.
        Assert.Equal(ErrorCode.ItemTypeError, game.Ask(MessageId.ReqSubmitQuest, new ReqSubmitQuest { QuestId = goods.Uid, AddData = decrees.Uid }).Error);
    }

    [Fact]
    public void The_pay_for_work_also_teaches_the_heroes_of_his_line()
    {
        // Takes a quest that is already finished on entering, so that no work done here can
        // account for the experience.
        var work = start.QuestInfo.First(static quest => quest.State == QuestState.FinishQuest);
        var before = Line();
        game.Ask<SubmitQuestAck>(MessageId.ReqSubmitQuest, new ReqSubmitQuest { QuestId = work.Uid });
        // Compares hero, level and experience together, because experience may start again after a
        // new level: level 3 with 90 could become level 4 with 10. All five heroes must differ
        // from before.
        Assert.Equal(5, Line().Except(before).Count());

        (ulong Hero, uint Level, uint Exp)[] Line() => test.World.Look(SampleNames.Ruler, static ruler =>
            ruler.Get<Formations>().Companions.Select(ruler.Heroes.Find).OfType<HeroInfo>().Select(static hero => (hero.Udid, hero.Level, hero.Exp)).ToArray());
    }

    [Fact]
    public void Searches_promise_the_same_pay_and_bring_their_finds_whoever_does_them()
    {
        QuestInfoAck[] searches = [];
        test.World.Arrange(SampleNames.Ruler, ruler =>
        {
            Bag.Put(ruler, DeputeLetter, 2);
            // Keeps the order of the outcomes: the first search finds a hero and the second
            // doesn't.
            searches = Array.ConvertAll([QuestDiscoveryFinishedType.FindHero, QuestDiscoveryFinishedType.NotFindHero], outcome =>
            {
                var quest = CityHall.Offer(ruler, QuestType.Discovery);
                quest.State = QuestState.AcceptQuest;
                // Replaces the search that was offered with one whose outcome is fixed, so that
                // the test doesn't depend on chance.
                quest.Data.Discovery = Searches.Lay(ruler, (int)quest.Title, outcome, building: null);
                return quest;
            });
        });

        // Both searches must promise the same award. Otherwise, the player could see in advance which search will find a hero.
        Assert.Equal(Pay(searches[0]), Pay(searches[1]));
        var heroes = test.World.Look(SampleNames.Ruler, ruler => ruler.Heroes.Count);
        foreach (var search in searches)
            game.Ask<DeputeQuestAck>(MessageId.ReqDeputeQuest, new ReqDeputeQuest { QuestId = search.Uid });
        // 0.1 days are 2.4 hours, which must be enough for both deputed searches to end.
        test.World.Pass(TimeSpan.FromDays(0.1));
        // Exactly one hero more: the first search brings him, and the second must bring nobody.
        Assert.Equal(heroes + 1, test.World.Look(SampleNames.Ruler, ruler => ruler.Heroes.Count));
        // Once the searches are over, the award of the successful one includes its find and is no
        // longer equal to the other.
        Assert.True(Pay(searches[0]) > Pay(searches[1]));

        // Reads the award from the log on each call, so the same comparison works before and after
        // the search. It adds up the numbers of all items, whatever their kind.
        long Pay(QuestInfoAck quest) => test.World.Look(SampleNames.Ruler, ruler => ruler.Get<QuestLog>().Own(quest.Uid).Data.Discovery.Award.Items.Sum(item => item.Num));
    }

    [Fact]
    public void A_refresh_that_can_change_nothing_is_free_and_still_sends_the_list()
    {
        // Marks all quests as accepted, so the refresh has no open offer left to replace.
        test.World.Arrange(SampleNames.Ruler, ruler => ruler.Get<QuestLog>().Quests.ToList().ForEach(quest => quest.State = QuestState.AcceptQuest));
        game.Ask<RefreshQuestAck>(MessageId.ReqRefreshQuest);
        // The messages are compared by their contents, so the list must arrive again with the same
        // quests as on entering.
        Assert.Equal(start.QuestList, game.Pushed<QuestListAck>(MessageId.ReqQuestList));
        Assert.Equal(start.PlayerData.Coin, test.World.Look(SampleNames.Ruler, ruler => ruler.Record.Coin));
    }
}
