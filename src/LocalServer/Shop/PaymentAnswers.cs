using System.Text.Json;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using NetMsg;
using Onlineproto;

namespace Hufu.LocalServer.Shop;

/// <summary>
/// Answers about what is sold for money. It is paid from a <see cref="Purse"/> of play money, but all else is as it would be:
/// an order, a signature for the platform, its proof, and goods that are handed out once.
/// </summary>
internal static class PaymentAnswers
{
    [Answers(MessageId.CSPayOrderIdReq)]
    public static SCPayOrderIdAck Order(Player player, CSPayOrderIdReq request)
    {
        var goods = Purchases.Find(player, request.GoodsId) ?? throw new Refusal(ErrorCode.GoodsNotExist);
        return new SCPayOrderIdAck { OrderId = player.Get<Purchases>().Order(goods), GoodsId = request.GoodsId, ServerId = player.Get<RulerRecord>().ServerId };
    }

    [Answers(MessageId.CSPaySignReq)]
    public static SCPaySignAck Sign(Player player, CSPaySignReq request) => new() { Sign = player.Realm.Accounts.Sign(request.SignStr) };

    /// <summary>The verdict goes out as a push of its own.</summary>
    [Answers(MessageId.CSPayOrderFinishReq)]
    public static void Finish(Player player, CSPayOrderFinishReq request)
    {
        var (order, isProven) = ReadProof(player, request.QueryJsonStr);
        var error = isProven ? player.Get<Purchases>().Finish(order) : ErrorCode.DataError;
        player.Push(MessageId.SCPayOrderFinishNtf, new SCPayOrderFinishNtf
        {
            CpOrderId = order,
            GoodsId = player.Get<Purchases>().GoodsOf(order),
            Success = error == ErrorCode.NoError,
            Errcode = (uint)error,
        });
    }

    [Answers(MessageId.CSQueryPurchaseRecordReq)]
    public static SCQueryPurchaseRecordAck Bought(Player player) => new() { PurchaseRecord = { player.Get<Purchases>().Records } };

    [Answers(MessageId.CSQueryDiscountCardInfoReq)]
    public static SCQueryDiscountCardInfoAck WeekCard(Player player) => new()
    {
        ExpireTs = player.ReadAttribute(DiscountCard.Week.EndKey),
        LastGetAwardTs = player.ReadAttribute(DiscountCard.Week.TakenKey),
        DailyAward = player.ReadAttribute(DiscountCard.Week.AwardKey),
    };

    [Answers(MessageId.CSGetDiscountAwardReq)]
    public static SCGetDiscountAwardAck TakeDailyGold(Player player, CSGetDiscountAwardReq request)
    {
        DiscountCard.Of(request.Type).TakeDailyGold(player);
        return new SCGetDiscountAwardAck();
    }

    /// <summary>The platform shows the order and this server's own signature for it.</summary>
    private static (ulong Order, bool IsProven) ReadProof(Player player, string proof)
    {
        try
        {
            using var document = JsonDocument.Parse(proof);
            var order = document.RootElement.GetProperty("order_id").GetString() ?? "";
            var isSigned = document.RootElement.GetProperty("sign").GetString() == player.Realm.Accounts.Sign(order);
            return ulong.TryParse(order, out var id) ? (id, isSigned) : default;
        }
        catch (Exception fault) when (fault is JsonException or KeyNotFoundException or InvalidOperationException)
        {
            return default;
        }
    }
}
