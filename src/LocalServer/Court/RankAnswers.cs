using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Court;

/// <summary>Answers requests about noble ranks and offices.</summary>
internal static class RankAnswers
{
    /// <summary>Raises the player by one rank. The player's office stays the same. Some ranks are celebrated with a feast.</summary>
    [Answers(MessageId.ReqAdvancementRank)]
    public static AdvancementRankAck Advance(Player player, ReqAdvancementRank request)
    {
        var record = player.Record;
        var next = player.Realm.Tables.Get<TitleRankTable>().findByLevel((int)record.Rank + 1) ?? throw new Refusal(ErrorCode.ExceedUpperLimit);
        Refusal.Unless(request.Rank == next.Level, ErrorCode.WrongNumber);
        Refusal.Unless(next.Level <= WorldTrend.Of(player).Limit(TrendRight.Rank), ErrorCode.ExceedUpperLimit);
        Refusal.Unless(record.Contribution >= next.Exp, ErrorCode.NotEnoughContribution);
        record.Rank = request.Rank;
        player.Did(GoalType.RANK);
        if (next.BanquetID != 0)
        {
            BanquetAnswers.Open(player, next.BanquetID);
            player.Push(MessageId.ReqBanquetInfo, BanquetAnswers.Feasts(player));
        }
        return new AdvancementRankAck { Rank = record.Rank };
    }

    /// <summary>Returns the office that the player has applied for. Without an application, returns the office that the player holds.</summary>
    [Answers(MessageId.ReqCurrentTitleInfo)]
    public static CurrentTitleInfoAck Application(Player player)
    {
        var office = player.Get<Career>().Wanted is not 0 and var wanted ? wanted : player.Record.Title;
        Refusal.Unless(office != 0, ErrorCode.CurrentElectionEmpty);
        return new CurrentTitleInfoAck { Title = office };
    }

    [Answers(MessageId.ReqRankTitle)]
    public static RankTitleAck List(Player player, ReqRankTitle request)
    {
        var rank = player.Realm.Tables.Get<TitleRankTable>().findByLevel((int)request.Rank) ?? throw new Refusal(ErrorCode.WrongNumber);
        var offices = rank.Titles.Select(office => Election.For(player, (uint)office).Show(player));
        return new RankTitleAck
        {
            Rank = request.Rank,
            Players = { offices.Select(office => new RankTitlePlayer { Title = office.Title, PlayerNum = office.CurTitleNum }) },
        };
    }

    [Answers(MessageId.ReqTitleInfo)]
    public static TitleInfoAck Show(Player player, ReqTitleInfo request) => Election.For(player, request.Title).Show(player);

    /// <summary>
    /// Applies for an office. If the office has no seat limit, the player gets it at once. Otherwise, the player takes part in the next election. An
    /// earlier application for another office is withdrawn.
    /// </summary>
    [Answers(MessageId.ReqElectionTitle)]
    public static ElectionTitleAck Apply(Player player, ReqElectionTitle request)
    {
        var election = Election.For(player, request.Title);
        Refusal.Unless(player.Record.Rank >= election.Office.Rank.Level, ErrorCode.PlayChangeAwardRankIsNotEnough);
        Refusal.Unless(player.Record.Title != request.Title, ErrorCode.WrongNumber);
        var career = player.Get<Career>();
        career.Wanted = election.Office.IsLimited ? request.Title : 0;
        if (election.Office.IsLimited)
            election.Admit(player);
        else
            career.Appoint(request.Title);
        return new ElectionTitleAck { Title = request.Title, PlayerNum = election.Show(player).CurPlayerNum };
    }
}
