using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using NetMsg;
using Shareproto;

namespace Hufu.LocalServer.Arena;

/// <summary>
/// The opponents that were last offered to a player. The player can attack only these. Usually, five have a better rank than the player and two have
/// a worse one.
/// </summary>
internal sealed class Opponents : RulerPart
{
    private const int Count = 7;
    private const int Below = 2;
    private const uint LeastReach = 10;
    private const double ReachShare = 0.4;

    private readonly HashSet<uint> offered = [];

    /// <summary>Returns how many ranks an opponent may be away from the given rank.</summary>
    public static uint Reach(uint rank) => Math.Max(LeastReach, (uint)(rank * ReachShare));

    public Rival Find(ulong id) =>
        id <= uint.MaxValue && offered.Contains((uint)id) ? new Rival(Realm, (uint)id) : throw new Refusal(ErrorCode.BattleNotFound);

    [Answers(MessageId.CSGetArenaOpponentList)]
    private static SCGetArenaOpponentListAck Offer(Player player)
    {
        var rank = player.Get<ArenaPlace>().Rank is > 0 and var held ? held : Ladder.LastRank + 1;
        var higher = Math.Min(rank - 1, Reach(rank));
        var lower = Math.Min(Ladder.LastRank - Math.Min(rank, Ladder.LastRank), Reach(rank));
        var above = Math.Min(higher, Count - Math.Min(lower, Below));
        var rivals = Spread(player.Realm.Chance, rank - higher, higher, above).Concat(Spread(player.Realm.Chance, rank + 1, lower, Count - above))
            .Select(player.Realm.Get<Ladder>().At).ToArray();

        var offered = player.Get<Opponents>().offered;
        offered.Clear();
        offered.UnionWith(rivals.Select(rival => rival.Id));
        return new SCGetArenaOpponentListAck { Ranklist = new RankList { Rankinfo = { rivals.Select(rival => rival.Show()) } } };
    }

    /// <summary>
    /// Divides the ranks into <paramref name="count"/> equal ranges and picks a random rank from each, so that there is always a hard and an easy
    /// opponent.
    /// </summary>
    private static IEnumerable<uint> Spread(Random chance, uint first, uint ranks, uint count) =>
        Enumerable.Range(0, (int)count).Select(i => first + (uint)chance.Next((int)(i * ranks / count), (int)((i + 1) * ranks / count)));
}
