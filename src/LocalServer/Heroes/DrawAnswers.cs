using System.Globalization;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Heroes;

/// <summary>Answers requests to recruit random heroes. The heroes come from a pool, which is a group of heroes with a chance for each.</summary>
internal static class DrawAnswers
{
    private const uint SecondsBetweenFreeDraws = GameCalendar.Day;
    private const uint Series = 10;
    private const int Limited = 1;
    private const int DaysOfWeek = 7;

    /// <summary>Number of hero draws in which a new player gets only heroes that they have never had, if possible.</summary>
    private const uint FirstDraws = 10;

    [Answers(MessageId.ReqRaffleHero)]
    public static RaffleHeroAck Draw(Player player, ReqRaffleHero request)
    {
        var pool = Pool(player, (int)request.Id);
        Refusal.Unless(request.Num is 1 or Series, ErrorCode.WrongNumber);
        Refusal.Unless(pool.State != Limited || OpenTime(player, pool.ID) > 0, ErrorCode.DataError);
        Refusal.Unless(pool.FreeConditionType != FeastFreeConditionType.FORCE || pool.FreeParameter == player.Record.Force, ErrorCode.DataError);
        Pay(player, pool, request.Num);
        var reply = new RaffleHeroAck();
        for (var i = 0; i < request.Num; i++)
        {
            reply.HeroUId.Add(Recruiting.Give(player, Pick(player, pool, PaidRarity(player, pool))).Udid);
            foreach (var extra in Treasury.Reckon(player, pool.ExtAward).Items)
                player.GiveQuietly(extra);
        }

        player.AddToAttribute(USER_ATTR.SVR_DAY_RAFFLE_HERO_TIMES, request.Num);
        player.Did(GoalType.FEAST, request.Num);
        if (request.Num == Series)
            player.Did(GoalType.NUM_TEN_RAFFLE_HERO);
        return reply;
    }

    /// <summary>Draws a hero from the pool that belongs to the ticket. Unlike <see cref="Draw"/>, gives no extra items.</summary>
    [Uses(ItemType.ITEM_HERO_TICKET)]
    public static void Redeem(Player player, ItemUse ticket)
    {
        Refusal.Unless(ticket.Number == 1, ErrorCode.WrongNumber);
        var pool = Pool(player, ticket.Row.ExtraID);
        var hero = Recruiting.Give(player, Pick(player, pool, Rarity(player, pool)));
        player.Push(MessageId.ReqRaffleHero, new RaffleHeroAck { HeroUId = { hero.Udid } });
    }

    [Answers(MessageId.ReqRaffleHeroTimes)]
    public static RaffleHeroTimesAck FreeDraws(Player player, ReqRaffleHeroTimes request) => new()
    {
        Datas =
        {
            request.Id.Select(id => new RaffleHeroTimesData
            {
                Id = id,
                OneRaffTime = player.Get<FreeDraws>().Unlucky.GetValueOrDefault(id),
                FreeRaffLeftTime = player.Realm.Left(player.Get<FreeDraws>().ByPool.GetValueOrDefault(id)),
            }),
        },
    };

    [Answers(MessageId.CSGetSpecialRaffleTime)]
    public static SCGetSpecialRaffleTime LimitedPools(Player player, CSGetSpecialRaffleTime request) =>
        new() { LeftTime = { request.Id.Select(id => (int)OpenTime(player, id)) } };

    private static FeastPoolData Pool(Player player, int id) =>
        FeastPoolCustom.findById(player.Realm.Tables.Get<FeastPoolTable>(), id) ?? throw new Refusal(ErrorCode.DataError);

    /// <summary>Returns the seconds until a temporary hero pool closes; 0 if it is not open. Only one temporary pool is open each week.</summary>
    private static uint OpenTime(Player player, int pool)
    {
        var pools = player.Realm.Tables.Get<FeastPoolTable>().filter(row => row.State == Limited);
        var end = player.Realm.Calendar.NextWeek(player.Realm.Now);
        var week = player.Realm.Calendar.DayOf(end).DayNumber / DaysOfWeek;
        return pools.Count > 0 && pools[week % pools.Count].ID == pool ? player.Realm.Left(end) : 0;
    }

    /// <summary>Charges for draws: with tokens if the player has enough for all draws, otherwise with money. A single draw can be free.</summary>
    private static void Pay(Player player, FeastPoolData pool, uint number)
    {
        if (number == 1 && IsFree(player, pool))
            player.Get<FreeDraws>().ByPool[(uint)pool.ID] = player.Realm.Now + SecondsBetweenFreeDraws;
        else if (player.Items.FirstOrDefault(stack => stack.Num >= number && IsToken(Bag.Row(player, stack.Id), pool)) is { } tokens)
            Bag.Take(player, tokens, number);
        else
            player.Pay(pool.PriceType, (uint)(number == 1 ? pool.OnePrice : pool.TenPrice));
    }

    private static bool IsToken(ItemPropData item, FeastPoolData pool) =>
        item.Type == ItemType.ITEM_RAFFLE_MATERIAL && item.ExtraStr.Split(',').Contains(pool.ID.ToString(CultureInfo.InvariantCulture));

    private static bool IsFree(Player player, FeastPoolData pool) =>
        pool.HasFreeTimes && player.Realm.Left(player.Get<FreeDraws>().ByPool.GetValueOrDefault((uint)pool.ID)) == 0;

    private static int Rarity(Player player, FeastPoolData pool) => player.Realm.Chance.Pick([.. pool.Rarities.Zip(pool.Chances)], rank => rank.Second).First;

    /// <summary>
    /// Chooses the rarity of the hero that the player wins in a draw. Usually the rarity is random. But after many draws without a hero of the
    /// highest rarity, the player is sure to win one. The pool's <c>MustFive</c> sets how many draws this can take. Hero tickets have no such
    /// guarantee.
    /// </summary>
    private static int PaidRarity(Player player, FeastPoolData pool)
    {
        var unlucky = player.Get<FreeDraws>().Unlucky;
        var draw = unlucky.GetValueOrDefault((uint)pool.ID) + 1;
        var isOwed = uint.TryParse(pool.MustFive.FirstOrDefault(), CultureInfo.InvariantCulture, out var last) && draw >= last;
        var rarity = isOwed ? Recruiting.TopStars : Rarity(player, pool);
        unlucky[(uint)pool.ID] = rarity >= Recruiting.TopStars ? 0 : draw;
        return rarity;
    }

    private static uint Pick(Player player, FeastPoolData pool, int rarity)
    {
        var heroes = FeastHeroCustom.findById(player.Realm.Tables.Get<FeastHeroTable>(), pool.GroupID).FindAll(hero => hero.Chance > 0);
        if (heroes.FindAll(hero => hero.Rarity == rarity) is { Count: > 0 } fitting)
            heroes = fitting;
        if (player.Get<Deeds>().Ever(GoalType.FEAST) < FirstDraws && heroes.FindAll(hero => IsNew(player, hero)) is { Count: > 0 } strangers)
            heroes = strangers;
        return (uint)player.Realm.Chance.Pick(heroes, hero => hero.Chance).HeroID;
    }

    private static bool IsNew(Player player, FeastHeroData hero)
    {
        var heroClass = player.Realm.Tables.Get<HeroHeroTable>().findById(hero.HeroID)!.Class;
        return !player.Get<HeroBook>().Known.Contains((uint)heroClass) && !GuideGifts.Promises(player, heroClass);
    }
}
