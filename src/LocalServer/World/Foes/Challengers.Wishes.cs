using Hufu.LocalServer.Account;
using Hufu.LocalServer.Battle;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.LocalServer.World;

/// <content>Requests that a player can make about a challenger before the fight. A challenger is a hero who waits beside a road. For example, the
/// player can pay to make the challenger wait without a time limit. Most of these requests get no reply. Instead, the client expects a push with the
/// challenger's new state.</content>
internal sealed partial class Challengers
{
    [Answers(MessageId.ReqHeroChallenge)]
    private static void Look(Player player, ReqHeroChallenge request) => player.Get<Challengers>().Tell(Find(player, request.Challengeid));

    /// <summary>
    /// Removes a challenger because the player gives up the challenge. A request can also claim that the player has won. Such a request is refused,
    /// because only the servers decide who wins.
    /// </summary>
    [Answers(MessageId.ReqChallengeEnd)]
    private static void GiveUp(Player player, ReqChallengeEnd request)
    {
        Refusal.Unless(!request.Victory, ErrorCode.BattleNotFound);
        player.Get<Challengers>().Remove(Undecided(player, request.ChallengeId));
    }

    /// <summary>
    /// Locks or unlocks a challenger. A locked challenger waits for the player without a time limit. Locking costs gold. The price rises with the
    /// number of challengers that are already locked.
    /// </summary>
    [Answers(MessageId.ReqLockHeroChallenge)]
    private static void Hold(Player player, ReqLockHeroChallenge request)
    {
        var own = player.Get<Challengers>();
        var hero = Find(player, request.Challengeid);
        if (request.Lock && !hero.Lock && player.Realm.Tables.Get<HeroChallengeReMarksTable>().row(0).LockPrice is var prices)
            player.Pay(CurrencyType.GOLD, (uint)prices[Math.Min(own.All.Count(other => other.Lock), prices.Length - 1)]);
        hero.Lock = request.Lock;
        hero.Overtime = Math.Max(hero.Overtime, player.Realm.Now);
        own.Tell(hero);
    }

    /// <summary>
    /// Raises a challenger's level by one. This costs gold. The design tables contain a price for the first raise, for the second raise, and so on.
    /// If they contain no price for the next raise, the level can't be raised again.
    /// </summary>
    [Answers(MessageId.ReqUpHeroChallenge)]
    private static void Raise(Player player, ReqUpHeroChallenge request)
    {
        var tables = player.Realm.Tables;
        var hero = Undecided(player, request.Challengeid);
        var times = hero.Level - tables.Get<HeroChallengeTroopsTable>().find(row => row.HeroClass == hero.Heroclass)!.Level + 1;
        var price = tables.Get<HeroChallengeUpPriceTable>().find(row => row.Times == times) ?? throw new Refusal(ErrorCode.ExceedUpperLimit);
        player.Pay(CurrencyType.GOLD, (uint)price.Price);
        hero.Level++;
        player.Get<Battles>().Find(hero.Battleid)?.Enemies.ForEach(enemy => enemy.Level++);
        player.Get<Challengers>().Tell(hero);
    }

    /// <summary>Always refuses, because the design tables contain no items that can be used on a challenger.</summary>
    [Answers(MessageId.ReqUseChallengeProp)]
    private static ReqUseChallengeProp UseItem(Player player, ReqUseChallengeProp request)
    {
        Undecided(player, request.Challengeid);
        throw new Refusal(ErrorCode.ItemTypeError);
    }

    private static HeroChallenge Undecided(Player player, ulong id) =>
        Find(player, id) is { Result: 0 } hero ? hero : throw new Refusal(ErrorCode.NoTimes);
}
