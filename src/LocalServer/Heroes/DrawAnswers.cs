using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Heroes;

/// <summary>Answers about the halls where heroes are drawn by chance.</summary>
internal static class DrawAnswers
{
    private const uint SecondsBetweenFreeDraws = 24 * 60 * 60;
    private const uint Series = 10;

    [Answers(MessageId.ReqRaffleHero)]
    public static RaffleHeroAck Draw(Player player, ReqRaffleHero request)
    {
        var pool = FeastPoolCustom.findById(player.Realm.Tables.Get<FeastPoolTable>(), (int)request.Id) ?? throw new Refusal(ErrorCode.DataError);
        Refusal.Unless(request.Num is 1 or Series, ErrorCode.WrongNumber);
        if (request.Num == 1 && IsFree(player, pool))
            player.Get<FreeDraws>().ByPool[request.Id] = player.Realm.Now + SecondsBetweenFreeDraws;
        else
            player.Pay(pool.PriceType, (uint)(request.Num == 1 ? pool.OnePrice : pool.TenPrice));
        var drawn = Enumerable.Range(0, (int)request.Num).Select(_ => Recruiting.Give(player, (uint)Draw(player, pool)).Udid).ToArray();
        player.Did(GoalType.FEAST, request.Num, request.Id);
        return new RaffleHeroAck { HeroUId = { drawn } };
    }

    [Answers(MessageId.ReqRaffleHeroTimes)]
    public static RaffleHeroTimesAck FreeDraws(Player player, ReqRaffleHeroTimes request) => new()
    {
        Datas = { request.Id.Select(id => new RaffleHeroTimesData { Id = id, FreeRaffLeftTime = player.Realm.Left(player.Get<FreeDraws>().ByPool.GetValueOrDefault(id)) }) },
    };

    [Answers(MessageId.CSGetSpecialRaffleTime)]
    public static SCGetSpecialRaffleTime LimitedPools(Player player, CSGetSpecialRaffleTime request) => new() { LeftTime = { request.Id.Select(_ => 0) } };

    private static bool IsFree(Player player, FeastPoolData pool) =>
        pool.HasFreeTimes
        && (pool.FreeConditionType != FeastFreeConditionType.FORCE || pool.FreeParameter == player.Record.Force)
        && player.Realm.Left(player.Get<FreeDraws>().ByPool.GetValueOrDefault((uint)pool.ID)) == 0;

    /// <summary>First the stars, then one of the pool's heroes who has as many.</summary>
    private static int Draw(Player player, FeastPoolData pool)
    {
        var rarity = pool.Rarities[Pick(player, pool.Chances)];
        var heroes = FeastHeroCustom.findById(player.Realm.Tables.Get<FeastHeroTable>(), pool.GroupID).FindAll(hero => hero.Chance > 0);
        if (heroes.FindAll(hero => hero.Rarity == rarity) is { Count: > 0 } fitting)
            heroes = fitting;
        return heroes[Pick(player, [.. heroes.Select(hero => hero.Chance)])].HeroID;
    }

    private static int Pick(Player player, int[] chances)
    {
        var rest = player.Realm.Chance.Next(chances.Sum());
        var index = 0;
        while (rest >= chances[index])
            rest -= chances[index++];
        return index;
    }
}
