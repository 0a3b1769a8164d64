using Hufu.LocalServer.Account;
using Hufu.LocalServer.Arena;
using Hufu.LocalServer.Net;
using NetMsg;

namespace Hufu.LocalServer.Social;

/// <summary>The rankings by level, by reputation, by rank in the arena, and by the exploit points earned so far.</summary>
internal static class TopLists
{
    private const int Places = 100;

    [Answers(MessageId.ReqTopList)]
    private static TopListAck Show(Player player, ReqTopList request) => request.Type switch
    {
        TopListType.Arena => OfArena(player),
        TopListType.Reputation => By(player, request.Type, static ruler => ruler.Peek<RulerRecord>().Data.Reputation),
        TopListType.Level => By(player, request.Type, static ruler => ruler.Peek<RulerRecord>().Data.Level),
        TopListType.Exploit => By(player, request.Type, ExploitOf),
        _ => throw new Refusal(ErrorCode.WrongType),
    };

    private static TopListAck By(Player player, TopListType type, Func<Player, uint> value)
    {
        var order = player.Realm.Rulers.All.Select(ruler => (Ruler: ruler, Value: value(ruler))).Where(static entry => entry.Value > 0)
            .OrderByDescending(static entry => entry.Value).ThenBy(static entry => entry.Ruler.Id).ToList();
        return new TopListAck
        {
            Type = type,
            MyRanking = (uint)(order.FindIndex(entry => entry.Ruler == player) + 1),
            TopData = { order.Take(Places).Select((entry, place) => Line(entry.Ruler, (uint)place + 1, entry.Value)) },
        };
    }

    /// <summary>
    /// Returns the ranking of the arena. Leaves out robots (opponents that exist only in the arena), because the client can't show details about
    /// them.
    /// </summary>
    private static TopListAck OfArena(Player player)
    {
        var reply = new TopListAck { Type = TopListType.Arena, MyRanking = player.Peek<ArenaPlace>().Rank };
        for (uint rank = 1; rank <= Places; rank++)
        {
            if (player.Realm.Get<Ladder>().At(rank) is not { Ruler: { } ruler } rival)
                continue;
            var line = Line(ruler, rank, rank);
            line.TroopInfo = rival.Show().Troop;
            reply.TopData.Add(line);
        }

        return reply;
    }

    private static TopListData Line(Player ruler, uint place, uint value)
    {
        var record = ruler.Peek<RulerRecord>();
        return new TopListData
        {
            UserID = ruler.Id,
            SortID = place,
            Nick = record.Name,
            Force = record.Data.Force,
            Level = record.Data.Level,
            Title = record.Data.Title,
            Icon = record.Data.Icon,
            Reputation = record.Data.Reputation,
            RankValue = value,
        };
    }

    /// <summary>
    /// Returns the total number of exploit points that the player has ever earned. Some players, such as computer players, have no stored total. For
    /// them, returns the number of points that they have now.
    /// </summary>
    private static uint ExploitOf(Player ruler) =>
        Math.Max(ruler.Peek<RulerRecord>().Data.Exploit, ruler.Peek<RulerAttributes>().All.Find(USER_ATTR.CLI_FOREVER_TOTAL_EXPLOIT_KEY)?.Value ?? 0);

    [Hears]
    private static void CountExploit(Player player, Entering news) => player.SetAttribute(USER_ATTR.CLI_FOREVER_TOTAL_EXPLOIT_KEY, ExploitOf(player));
}
