using System.Text.Json;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using NetMsg;
using Onlineproto;

namespace Hufu.LocalServer.Shop;

/// <summary>
/// Answers requests about goods that are normally sold for real money. Here, the player pays with play money from a <see cref="Purse"/>. The client
/// sends three requests for each purchase: <see cref="Order"/>, <see cref="Sign"/> and <see cref="Finish"/>.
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

    /// <summary>Returns the id of the order that was paid, and whether the signature in the proof is valid.</summary>
    /// <param name="proof">The platform's proof of payment, as JSON. If it can't be read, the method returns 0 and false.</param>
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
