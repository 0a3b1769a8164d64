/*
 * Gives the client a reply to each request about timed events, mostly a message whose fields keep
 * their default values. The Answers attribute ties each method to its request. The methods share
 * no state and change nothing in the player; where a reply must match its request, they copy the
 * id or type from it.
 */
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using NetMsg;

namespace Hufu.LocalServer.Shop;

/// <summary>Answers about events that run for a time. None does here, and the client is told so instead of being left waiting.</summary>
internal static class ActivityAnswers
{
    /// <summary>
    /// Sends back each id that the client listed, as one to delete. A client that knows events 3
    /// and 8 gets both in Delids, and one that knows none gets an empty list.
    /// </summary>
    [Answers(MessageId.NewActivityCfgReq)]
    public static NewActivityCfgAckCompress Events(Player player, NewActivityCfgReq request) =>
        new() { Delids = { request.Cvs.Select(known => known.Id) } };

    [Answers(MessageId.NewActivityUserDataReq)]
    public static NewActivityUserDataAck OwnEvents(Player player) => new();

    [Answers(MessageId.NewActivityUserDetailReq)]
    public static NewActivityUserDetailAck EventDetails(Player player) => new();

    /// <summary>
    /// Only the id is filled in, which tells the client which event the reply is about.
    /// </summary>
    [Answers(MessageId.CSGetActivityRemainTimeReq)]
    public static SCGetActivityRemainTimeAck TimeLeft(Player player, CSGetActivityRemainTimeReq request) => new() { Id = request.Id };

    [Answers(MessageId.CSActivityRemainTimeArr)]
    public static SCActivityRemainTimeArr TimesLeft(Player player) => new();

    [Answers(MessageId.CSGetLimitActivityReq)]
    public static CSGetLimitActivityAck LimitedEvents(Player player) => new();

    /// <summary>
    /// Repeats the requested type, and leaves the rest of the reply at its defaults.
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

    /// <summary>
    /// Unlike the empty replies, this one must set a flag, because a bool left at its default would
    /// say that the puzzle hasn't ended.
    /// </summary>
    [Answers(MessageId.PuzzleInfoReq)]
    public static PuzzleInfoAck Puzzle(Player player) => new() { Isend = true };

    /// <summary>The search for talent begins with the ruler's first day.</summary>
    [Answers(MessageId.CSGetTalentSeekStartTime)]
    public static SCGetTalentSeekStartTime TalentSeek(Player player) => new() { Timestamp = player.Record.RegTime };
}
