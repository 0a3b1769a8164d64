/*
 * Runs one test for each kind of goal that occurs in the goal table. Aim changes the realm so that
 * the player has an unfinished goal of that kind, Do carries out a deed that should count for it,
 * and the test then looks for a push with higher progress. The deeds are built from small helpers,
 * which prepare goods, heroes or quests directly in the realm, send the client's requests and let
 * the world's time pass. Preparations are made for SampleNames.Ruler, the player behind the link
 * "game".
 */
using Google.Protobuf;
using Hufu.LocalServer;
using Hufu.LocalServer.Camp;
using Hufu.LocalServer.Duels;
using Hufu.LocalServer.Gathering;
using Hufu.LocalServer.Guild;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Quests;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.World;
using Hufu.Tables;
using Hufu.Tests.Shared;
using NetMsg;
using Shareproto;
using ResourceType = Hufu.Tables.ResourceType;

namespace Hufu.Server.Tests;

/// <summary>
/// Tests every kind of goal: when the player does what the goal asks for, its progress must increase and the client must be notified.
/// </summary>
public sealed class GoalDeedTests : RulerTest
{
    /// <summary>
    /// Serves both as a target that no deed here reaches and as an amount that covers the costs.
    /// </summary>
    private const int Endless = 1_000_000;
    /// <summary>
    /// March always sends this team, so it must be free when a deed begins.
    /// </summary>
    private const int SpareTeam = 4;
    private const uint LiuBei = 1, HuangZhong = 5;
    private const uint Wine = 1011, VillageLetter = 5060, SkillBook = 11004;

    public static TheoryData<GoalType> Kinds()
    {
        var goals = new GoalGoalsTable();
        goals.Load(new FolderTableSource(TestWorld.Tables));
        // The kinds come from the table and not from the enum, so a kind that is new in the table
        // gets a test by itself. That test fails in Do until a deed is added there. Distinct is
        // needed because several goals can share a kind.
        return [.. goals.filter(static _ => true).Select(static goal => goal.Type).Distinct()];
    }

    [Theory]
    [MemberData(nameof(Kinds))]
    public void Doing_what_a_goal_asks_for_raises_its_progress(GoalType kind)
    {
        // The order matters. Aim changes the chapter, so the progress can only be read after it,
        // and the pushes are cleared last, so that only those caused by the deed are left to look
        // at.
        var place = Aim(kind);
        var before = game.Ask<GoalAck>(MessageId.ReqGoal).Progress[place];
        game.Pushes.Clear();
        Do(kind);
        // The answer to this request arrives after the pushes of the deed, which are then in the
        // queue.
        game.Ask(MessageId.ReqGetPushSet);
        // A push alone isn't enough. It has to show more progress at the goal's own position,
        // since a push lists the progress of the whole chapter.
        Assert.Contains(game.Pushes, push => push.Type == MessageId.ReqGoal && GoalAck.Parser.ParseFrom(push.Body).Progress[place] > before);
    }

    /// <summary>
    /// Puts the player into a chapter with a goal of the given kind. Sets a very high target for the goal and undoes earlier progress, so that the
    /// goal isn't reached yet.
    /// </summary>
    /// <returns>The goal's position in the chapter.</returns>
    private int Aim(GoalType kind) => Look(ruler =>
    {
        var goals = ruler.Realm.Tables.Get<GoalGoalsTable>();
        var id = goals.filter(goal => goal.Type == kind)[^1].ID;
        // The row is replaced by one with the same id, so the chapter that lists this id now leads
        // to the new target of 1,000,000.
        goals.delete(goal => goal.ID == id);
        goals.add(new GoalGoalsData { ID = id, Type = kind, Parameter = Endless });
        // The condition looks at the kind and not at the hero: for CHECK_HERO_LV it lets all
        // heroes through, and for other kinds none. At level 1, a hero has room to rise when Read
        // gives a book.
        foreach (var hero in ruler.Heroes.Where(_ => kind == GoalType.CHECK_HERO_LV))
            hero.Level = 1;
        // The deed for this goal founds a guild, so the player has to be without one first.
        if (kind == GoalType.CHECK_HAS_GUILD)
            Membership.GuildOf(ruler).Release(ruler, isDismissed: false);
        var own = ruler.Get<GoalProgress>();
        // Chapter is a position in the table, counted from 0, and not an id. It has to be set
        // before the goal is looked up, because own.Goals is then searched for the goal in the new
        // chapter.
        own.Chapter = ruler.Realm.Tables.Get<GoalChapterTable>().filter(static _ => true).FindIndex(chapter => chapter.Goals.Contains(id));
        return own.Goals.FindIndex(goal => goal.ID == id);
    });

    private void Do(GoalType kind)
    {
        // The switch only chooses the deed, and nothing is done before deed() runs. Inside a deed,
        // the arguments come first: for QUEST, Work completes the quest before it is submitted,
        // and for EQUIP_STRENGTHEN, Forge makes the weapon before it is strengthened.
        Action deed = kind switch
        {
            GoalType.CAMP_BASE => () => Raise(CampType.BaseCamp),
            GoalType.CAMP_MARKET => () => Raise(CampType.MarketCamp),
            GoalType.CAMP_FARMLAND => () => Raise(CampType.FarmlandCamp),
            GoalType.CAMP_BARRACK => () => Raise(CampType.BarrackCamp),
            GoalType.CAMP_ARMORY => () => Raise(CampType.ArmoryCamp),
            GoalType.CAMP_COIN_TIMES => () => Harvest(CampType.MarketCamp),
            GoalType.CAMP_PROVISIONS_TIMES => () => Harvest(CampType.FarmlandCamp),
            GoalType.CAMP_SOLDIERS => Train,
            GoalType.FEAST or GoalType.ACTIVE_DAILY => () => Ask(MessageId.ReqRaffleHero, new ReqRaffleHero { Id = 1, Num = 1 }),
            GoalType.NUM_BANQUET => () => Ask(MessageId.ReqCreateBanquet, new ReqCreateBanquet { BanquetItemUid = Stack(VillageLetter) }),
            GoalType.CHECK_HERO_LV => Read,
            GoalType.HERO_STAR_UP => () => Ask(MessageId.ReqEvolveHero, new ReqEvolveHero { HeroId = Recruit(), EatHeroId = { Recruit() } }),
            GoalType.HERO_LIST_DECOMPOSE => () => Ask(MessageId.CSHeroBreakDownReq, new CSHeroBreakDownReq { HeroId = { Recruit() } }),
            GoalType.LEARN_SKILL => () => Ask(
                MessageId.ReqHeroUseItem, new ReqHeroUseItem { HeroId = Recruit(starLevel: 3), ItemId = { Stack(SkillBook) }, Num = { 1 }, Skillid = 1004, Pos = 5 }),
            GoalType.GIFT or GoalType.VISIT_HERO => () => Ask(
                MessageId.ReqGiveHeroGift, new ReqGiveHeroGift { HeroClass = LiuBei, Item = { new GiftItem { ItemId = Stack(Wine), ItemNum = 1 } } }),
            GoalType.LEARN_PROPERTY => () => Ask(MessageId.ReqHeroStudy, new ReqHeroStudy { HeroClass = LiuBei, HeroId = Recruit() }),
            GoalType.VS_PRACTICE => Practise,
            GoalType.RANK => Rise,
            GoalType.NUM_FARM_BUILD => () => Work(),
            GoalType.QUEST => () => Ask(MessageId.ReqSubmitQuest, new ReqSubmitQuest { QuestId = Work() }),
            GoalType.ADVANTURE => Venture,
            GoalType.CYCLE_BATTLE => () => Win(game.Ask<CycleBattleInfoAck>(MessageId.ReqCycleBattleInfo).BattleId),
            GoalType.PVP_TIMES => EnterArena,
            GoalType.HERO_CHALLGE => MeetChallenger,
            GoalType.RESOURCE_SOILDER => () => March(RunTargetType.RunToResourcesSoldier, game.Ask<GetResourcesSoldiers>(
                MessageId.CSCreateResourcesSoldier, new CSCreateResourcesSoldier { EnemyLevel = 1 }).Soldier[0].Enemyid),
            GoalType.RESOURCE_ANY or GoalType.RESOURCE_WOOD => () => Gather(ResourceType.RESOURCE_WOOD),
            GoalType.RESOURCE_IRON => () => Gather(ResourceType.RESOURCE_IRON),
            GoalType.BIOGRAPHY_HERO => Listen,
            GoalType.CHECK_HAS_GUILD => () => Ask(MessageId.CSCreateGuildReq, new CSCreateGuildReq { Name = "Eight ch" }),
            GoalType.GUILD_DONATE => () => Ask(MessageId.CSGuildContributeReq, new CSGuildContributeReq { Type = EnumGuildContributeType.Coin }),
            GoalType.WORLD_WAR => () => March(RunTargetType.RunToWorldWar, test.World.DeclareWar(start.PlayerData.Force).Id),
            GoalType.FORCE_RESOURCE_COL_TIMES => () => March(RunTargetType.RunToForceResource, Look(static ruler =>
                ForcePoint.All(ruler.Realm).First(point => point.Show().Force == ruler.Record.Force && !point.IsExhausted).Uid)),
            GoalType.MARKET_QUEST_SHOP => () => Buy(shop: 1),
            GoalType.MALL => () => Buy(shop: 10),
            GoalType.PVP_SHOP => () => Buy(shop: 99),
            GoalType.SOUL_SHOP => () => Buy(shop: 100),
            GoalType.EQUIP_FORGE => () => Forge(weapon: 1),
            GoalType.MAKE_WEAPON_VIOLET => () => Forge(weapon: 2),
            GoalType.EQUIP_STRENGTHEN => () => Ask(MessageId.EquipStrengthenReq, new EquipStrengthenReq { Id = Forge(weapon: 1) }),
            GoalType.EQUIP_RESET => () => Ask(MessageId.EquipResetEffReq, new EquipResetEffReq { Id = Forge(weapon: 1) }),
            _ => () => Assert.Fail($"Nothing is known that brings {kind} nearer."),
        };
        deed();
    }

    /// <summary>Upgrades a building. Waits for earlier upgrades first, so that they don't count for the goal.</summary>
    private void Raise(CampType house)
    {
        foreach (var good in (AwardItemType[])[AwardItemType.COIN, AwardItemType.PROVISIONS, AwardItemType.WOOD, AwardItemType.STONE, AwardItemType.IRON])
            test.World.Give(SampleNames.Ruler, good, Endless);
        // Lifts the base camp two levels above the building, for example to 5 for a market at
        // level 3, so that the base camp is ahead of the building even after the upgrade.
        if (house != CampType.BaseCamp)
            test.World.Arrange(SampleNames.Ruler, ruler => ruler.Get<CampYard>().SetLevel(CampType.BaseCamp, ruler.Get<CampYard>().Level(house) + 2));
        Pass(days: 1);
        // Fetches the pushes of upgrades that ended during that day, so that the next line can
        // throw them away.
        game.Ask(MessageId.ReqGetPushSet);
        game.Pushes.Clear();
        Ask(MessageId.ReqLevelUpCamp, new ReqLevelUpCamp { Type = house });
        // The upgrade counts when it is finished and not when it is ordered, so time has to pass
        // once more.
        Pass(days: 1);
    }

    private void Harvest(CampType house)
    {
        // A tenth of a day, or 2.4 hours, gives the building time to produce something that can be
        // collected.
        Pass(days: 0.1);
        Ask(MessageId.ReqGetCampOut, new ReqGetCampOut { Type = { house }, Ids = { 1 } });
    }

    private void Train()
    {
        Ask(MessageId.ReqCampBarrackSoldiers, new ReqCampBarrackSoldiers { Id = 1, SoldiersNumber = 100 });
        // Trained soldiers are collected from the barracks in the same way as goods are from the
        // other buildings, after the same wait.
        Harvest(CampType.BarrackCamp);
    }

    private void Read()
    {
        // Chooses the experience book with the highest value, because a single one has to raise
        // the hero's level.
        var book = Look(static ruler => ruler.Realm.Tables.Get<ItemPropTable>().filter(static row => row.Type == ItemType.ITEM_BOOK_EXP).MaxBy(static row => row.ExtraValue)!.ID);
        Ask(MessageId.ReqHeroUseItem, new ReqHeroUseItem { HeroId = Recruit(), ItemId = { Stack((uint)book) }, Num = { 1 } });
    }

    private void Practise()
    {
        var id = game.Ask<VSBattleBeginAck>(MessageId.ReqVSBattleBegin, new ReqVSBattleBegin { Type = (uint)VSType.PRACTICE, Id = LiuBei, HeroId = Recruit() }).BattleId;
        game.Send(MessageId.ReqVSBattleAttack, new ReqVSBattleAttack { BattleId = id });
        game.Ask(MessageId.ReqGetPushSet);
        // Lets one minute pass for each possible turn, so the bout is over even if it takes the
        // greatest number of turns.
        for (var turn = 0; turn < Bout.MostTurns; turn++)
            test.World.Pass(TimeSpan.FromMinutes(1));
    }

    private void Rise()
    {
        test.World.Give(SampleNames.Ruler, AwardItemType.CONTRIBUTION, Endless);
        // Ranks are gained one at a time, so the request names the rank just above the one at the
        // start.
        Ask(MessageId.ReqAdvancementRank, new ReqAdvancementRank { Rank = start.PlayerData.Rank + 1 });
    }

    /// <summary>Completes a quest in which heroes improve the fields of the player's current city. Returns the quest's id.</summary>
    private ulong Work()
    {
        // The quest is set up in the realm as already accepted. Its target is 1, so the work of a
        // single hero completes it.
        var quest = Look(static ruler =>
        {
            var farming = CityHall.Offer(ruler, NetMsg.QuestType.ConstructAgriculture);
            farming.State = QuestState.AcceptQuest;
            farming.Data.Agriculture.CityId = (uint)ruler.Record.CityId;
            farming.Data.Agriculture.Target = 1;
            return farming.Uid;
        });
        Ask(MessageId.ReqDoQuest, new ReqDoQuest { QuestId = quest, HeroIds = { Recruit() } });
        return quest;
    }

    private void Venture()
    {
        var robbers = Look(static ruler =>
        {
            // Earlier adventures are removed first, so that the new one is the only one the player
            // has.
            ruler.Get<Adventures>().All.Clear();
            return ruler.Get<Adventures>().Begin(1, ruler.Realm.Tables.Get<NewAdvEventTable>().find(static row => row.SubType == NewAdvEventSubType.CRUSADE_THIEVES)!);
        });
        // The battle has to be won before the event can be reported as done.
        Win(robbers.Battle.BattleId);
        Ask(MessageId.NewAdvEventDoneReq, new NewAdvEventDoneReq { Wareid = robbers.Wid, Eventid = robbers.Eid });
    }

    private void Win(ulong battle)
    {
        // A battle takes two requests in this order, and the second one carries the outcome.
        Ask(MessageId.ReqBattleStart, new ReqBattleStart { BattleId = battle });
        Ask(MessageId.ReqBattleEnd, new ReqBattleEnd { BattleId = battle, Victory = true });
    }

    /// <summary>
    /// Plays a chapter of a hero's story from beginning to end. The chapter has no fights, so the server only needs to know its first and last step.
    /// </summary>
    private void Listen()
    {
        foreach (var step in (ReadOnlySpan<uint>)[1, 7])
            Ask(MessageId.ReqBioStepDone, new ReqBioStepDone { IsHero = true, BioId = 7, ChapterId = 1, StepId = step });
    }

    private void EnterArena()
    {
        var rival = game.Ask<SCGetArenaOpponentListAck>(MessageId.CSGetArenaOpponentList).Ranklist.Rankinfo[0];
        // For the arena, BattleId holds the rival's user id. Starting the fight is enough for this
        // goal, so no end is sent.
        Ask(MessageId.ReqBattleStart, new ReqBattleStart { BattleId = rival.Userid, Battletype = 1 });
    }

    private void MeetChallenger()
    {
        // Only a challenger of the type Battle has a fight to win. The fight goes by Battleid, but
        // the result is then claimed with Challengeid.
        var hero = game.Ask<GetHeroChallenges>(MessageId.CSGetHeroChallenge).Challenge.First(static hero => hero.Type == Challengers.Battle);
        Win(hero.Battleid);
        Ask(MessageId.ReqChallengeResult, new ReqChallengeResult { Challengeid = hero.Challengeid });
    }

    /// <summary>
    /// Reveals a new point with plenty of the wanted goods, so the march doesn't depend on what the
    /// map happens to offer.
    /// </summary>
    private void Gather(ResourceType goods) => March(RunTargetType.RunToResource, Look(ruler => ruler.Get<ResourcePoints>().Reveal(goods, Endless).Id));

    /// <summary>Sends a team and waits long enough for it to finish its task and return.</summary>
    private void March(RunTargetType kind, ulong target)
    {
        test.World.Arrange(SampleNames.Ruler, ruler => ruler.Get<Marches>().Send(SpareTeam, kind, target));
        Pass(days: 0.5);
    }

    private void Buy(uint shop)
    {
        var offer = game.Ask<ShopItemAck>(MessageId.ReqShopItem, new ReqShopItem { ShopId = shop }).Items[0];
        // A currency id of 0 means that there is no currency to provide. Otherwise the currency is
        // one of the player's attributes, which is set high enough to pay for the offer.
        if (offer.CurrencyId != 0)
            test.World.Arrange(SampleNames.Ruler, ruler => ruler.SetAttribute(offer.CurrencyId, Endless));
        Ask(MessageId.ReqBuyShop, new ReqBuyShop { ShopId = shop, BuyNum = 1 });
    }

    private ulong Forge(uint weapon) => game.Ask<EquipForgeAck>(MessageId.EquipForgeReq, new EquipForgeReq { Equipid = weapon }).Equipuid;

    /// <summary>
    /// Gives the player a new hero at each call and returns that hero's own id. HERO_STAR_UP needs
    /// this, because it calls the method twice and uses up the second hero for the first.
    /// </summary>
    private ulong Recruit(uint starLevel = 0) => Look(ruler => Recruiting.Give(ruler, HuangZhong, starLevel: starLevel).Udid);

    private ulong Stack(uint item)
    {
        // The items are given first, so the bag is sure to hold a stack when its id is looked up.
        // Requests name this id and not the kind of item.
        test.World.Give(SampleNames.Ruler, AwardItemType.ITEM, 5, item);
        return Look(ruler => Bag.Stack(ruler, item)!.Uid);
    }

    private void Pass(double days) => test.World.Pass(TimeSpan.FromDays(days));

    /// <summary>
    /// Fails at the request that was refused. Otherwise a refused deed would only show up later, as
    /// a push that is missing.
    /// </summary>
    private void Ask(MessageId type, IMessage request) => Assert.Equal(ErrorCode.NoError, game.Ask(type, request).Error);
}
