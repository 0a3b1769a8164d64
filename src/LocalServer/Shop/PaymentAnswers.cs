using System.Text.Json;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using NetMsg;
using Onlineproto;

namespace Hufu.LocalServer.Shop;

/// <summary>
/// Answers requests about purchases for real money. The player pays with play money from a <see cref="Purse"/>. Everything else works as in a real
/// store: an order, a signature for the platform, a proof of payment, and goods that are given only once.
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

    /// <summary>Finishes an order. The result is sent as a separate push.</summary>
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

    /// <summary>
    /// Reads the platform's proof of payment. It contains the id of the order and the signature that the servers have made for this id.
    /// </summary>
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
