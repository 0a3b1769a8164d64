/*
 * Checks a promotion request in full before it writes to the player's record, so a request refused
 * by these checks changes neither rank nor title.
 */
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Quests;

/// <summary>Answers about noble ranks.</summary>
internal static class RankAnswers
{
    /// <summary>Raises the ruler by one rank. His first title there comes with it, and a feast where one is due.</summary>
    [Answers(MessageId.ReqAdvancementRank)]
    public static AdvancementRankAck Advance(Player player, ReqAdvancementRank request)
    {
        var record = player.Record;
        var next = TitleRankTableCustom.findByLevel(player.Realm.Tables.Get<TitleRankTable>(), (int)record.Rank + 1) ?? throw new Refusal(ErrorCode.ExceedUpperLimit);
        // The client must name the rank directly above the current one. At rank 3 only 4 passes,
        // and sending 4 again after success is refused, because 5 is then expected.
        Refusal.Unless(request.Rank == next.Level, ErrorCode.WrongNumber);
        Refusal.Unless(next.Level <= WorldTrend.Of(player).Limit(TrendRight.Rank), ErrorCode.ExceedUpperLimit);
        // Contribution is a threshold here and isn't deducted.
        Refusal.Unless(record.Contribution >= next.Exp, ErrorCode.NotEnoughContribution);
        record.Rank = request.Rank;
        // A rank without titles leaves the current title in place.
        if (next.Titles.Length > 0)
            record.Title = (uint)next.Titles[0];
        if (next.BanquetID != 0)
        {
            BanquetAnswers.Open(player, next.BanquetID);
            player.Push(MessageId.ReqBanquetInfo, BanquetAnswers.Feasts(player));
        }
        return new AdvancementRankAck { Rank = record.Rank };
    }
}
