/*
 * Builds the requests for shops, gift codes and recharge or activity awards, and sends them to the
 * game server. Methods without a callback use send, and their replies reach the handler or
 * listeners registered in NetManager for the message type. Methods with a callback queue a NetRpc
 * first, and the next message of the same type completes it. While the game server isn't
 * connected, nothing is sent and the caller gets no error.
 */
using NetMsg;

namespace Hufu.Game.Net;

/// <content>Requests for shops, recharge awards and activities.</content>
public static partial class NetHelper
{
    /// <summary>
    /// The shop id must not be negative: in C#'s default unchecked context, the cast to the
    /// unsigned field turns -1 into 4294967295.
    /// </summary>
    public static void reqShopItem(int shopId) => send(MessageId.ReqShopItem, new ReqShopItem { ShopId = (uint)shopId });

    /// <summary>
    /// Pending calls of one type wait in a queue, and each reply completes the oldest. With two
    /// purchases under way, the first reply goes to the first callback, whatever shop or position
    /// it concerns.
    /// </summary>
    public static void reqBuyShop(int shopId, int position, int count, Action<NetRpc>? callback) =>
        Call(Game, MessageId.ReqBuyShop, new ReqBuyShop { ShopId = (uint)shopId, ShopPos = (uint)position, BuyNum = (uint)count }, callback);

    /// <summary>
    /// Creates the NetRpc itself because this callback takes a NetMessage, while Call accepts only
    /// an Action&lt;NetRpc&gt;. The call is queued and answered like the others.
    /// </summary>
    public static void reqRefreshShop(int shopId, Action<NetMessage>? callback) =>
        send(NetRpc.Create(MessageId.ReqRefreshShop, new ReqRefreshShop { ShopId = (uint)shopId }, callback));

    public static void reqFirstWeekAward(int day) => send(MessageId.ReqFirstWeekAward, new ReqFirstWeekAward { CurDay = (uint)day });

    public static void reqFirstWeekAwardInfo() => send(MessageId.ReqFirstWeekAwardInfo);

    /// <summary>
    /// Null becomes an empty string because protobuf string properties throw an exception when they
    /// are set to null.
    /// </summary>
    public static void reqGiftCode(string? code) => send(MessageId.ReqGiftCode, new ReqGiftCode { GiftCode = code ?? "" });

    public static void reqFirstRechargeAward(Action<NetRpc>? callback) => Call(Game, MessageId.CSGetFirstRechargeAwardReq, null, callback);

    public static void reqQueryDiscountCardInfo(Action<NetRpc>? callback) => Call(Game, MessageId.CSQueryDiscountCardInfoReq, null, callback);

    /// <summary>
    /// Sends a deep copy, so the caller can change or reuse its object after this method returns.
    /// The request itself must not be null.
    /// </summary>
    public static void reqGetDiscountAward(Action<NetRpc>? callback, CSGetDiscountAwardReq request) =>
        Call(Game, MessageId.CSGetDiscountAwardReq, request.Clone(), callback);

    public static void reqTakeHuoYueAward(int level, Action<NetRpc>? callback) =>
        Call(Game, MessageId.ReqTakeHuoYueAward, new ReqTakeHuoYueAward { Huoyue = (uint)level }, callback);

    public static void reqGetTalentSeekAward(int index, Action<NetRpc>? callback) =>
        Call(Game, MessageId.CSGetTalentSeekAward, new CSGetTalentSeekAward { Ops = (uint)index }, callback);

    public static void reqBuyTalentSeekAward(int week, Action<NetRpc>? callback) =>
        Call(Game, MessageId.CSBuyTalentSeekAward, new CSBuyTalentSeekAward { Week = (uint)week }, callback);

    public static void reqGeSingleDayRechargeAward(Action<NetRpc>? callback) => Call(Game, MessageId.CSGetSingleDayRechargeAwardReq, null, callback);

    public static void reqCSGetTotalRechargeAwardReq(int index) =>
        send(MessageId.CSGetTotalRechargeAwardReq, new CSGetTotalRechargeAwardReq { Index = (uint)index });

    public static void reqGetActivityRemainTimeReq(int activityId) =>
        send(MessageId.CSGetActivityRemainTimeReq, new CSGetActivityRemainTimeReq { Id = (uint)activityId });

    /// <summary>Claims an award of an activity. The reply contains only a result code.</summary>
    public static void reqRecActivityAward(uint activityId, uint index) =>
        send(MessageId.CSGetActivityAwardReq, new CSGetActivityAwardReq { Id = activityId, Index = index });
}
