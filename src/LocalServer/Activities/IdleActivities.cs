/*
 * Replies with fixed messages that neither read nor change the player's state, so the handlers
 * don't depend on each other or on any order of calls.
 */
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using NetMsg;

namespace Hufu.LocalServer.Activities;

/// <summary>Answers requests about activities that never run. Without a reply, the client would keep waiting.</summary>
internal static class IdleActivities
{
    [Answers(MessageId.CSGetLimitActivityReq)]
    public static CSGetLimitActivityAck LimitedEvents(Player player) => new();

    /// <summary>
    /// Copies the requested type into the reply, which otherwise contains only default values.
    /// </summary>
    [Answers(MessageId.ReqGetPayBackAward)]
    public static Dbproto.SCQueryPayBackInfoAck PayBack(Player player, ReqGetPayBackAward request) => new() { Type = request.Type };

    [Answers(MessageId.ReqFirstWeekAwardInfo)]
    public static FirstWeekAwardInfoAck FirstWeek(Player player) => new();

    [Answers(MessageId.CSGetGiftBagInfo)]
    public static SCGetGiftBagInfo GiftBags(Player player) => new();

    [Answers(MessageId.CSCumulativeRechargeReq)]
    public static CSCumulativeRechargeAck Recharges(Player player) => new();

    [Answers(MessageId.CSLuckDraw)]
    public static SCLuckDraw LuckyDraw(Player player) => new();

    [Answers(MessageId.ReqExChangeTimes)]
    public static ReqExChangeTimesAck Exchanges(Player player) => new();

    /// <summary>
    /// Isend must be set explicitly, because a bool that isn't set in a protobuf message reads as
    /// false.
    /// </summary>
    [Answers(MessageId.PuzzleInfoReq)]
    public static PuzzleInfoAck Puzzle(Player player) => new() { Isend = true };
}
