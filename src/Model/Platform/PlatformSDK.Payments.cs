using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Protocol;
using NetMsg;

namespace Hufu.Game.Platform;

/// <content>Payments. The platform charges the player, but a purchase is only complete when the game server confirms it.</content>
public abstract partial class PlatformSDK
{
    /// <summary>Lets the player buy a product.</summary>
    /// <param name="callback">Receives an empty text on success, otherwise an error message.</param>
    public virtual void Pay(int id, int price, string description, Action<string> callback) => callback("Not Supported");

    /// <summary>Removes a payment from the list of incomplete ones, because the game server has completed it.</summary>
    public virtual void CompletePayment(string orderId)
    {
    }

    /// <summary>Sends all incomplete payments to the game server again. Called each time the player enters the game.</summary>
    public virtual void ContinueIncompletePayments()
    {
        Pushes.Take(MessageId.SCPayOrderFinishNtf, OnPaymentComplete);
        try
        {
            if (JsonNode.Parse(GetIncompletePayments()) is not JsonObject payments)
                return;
            foreach (var (orderId, payment) in payments)
            {
                FinishPayment(ConvertReceipt(payment));
                Log.Info($"[PAYMENT_QUEUE]Retry order:{orderId}");
            }

            Log.Info($"[PAYMENT_QUEUE]ContinueIncompletePayments:{payments.Count}");
        }
        catch (Exception fault) when (fault is JsonException or InvalidOperationException)
        {
            Log.Error($"[PAYMENT_QUEUE]The incomplete payments can't be read: {fault.Message}");
        }
    }

    /// <summary>Returns the payments that the game server hasn't completed yet, as a JSON object with the order ids as keys.</summary>
    protected virtual string GetIncompletePayments() => "{}";

    protected virtual string ConvertReceipt(JsonNode? payment) => payment?["receipt"]?.GetValue<string>() ?? "";

    protected virtual void AfterPaymentComplete(SCPayOrderFinishNtf order)
    {
    }

    /// <summary>Sends the platform's receipt for a payment to the game server. Can be called from any thread.</summary>
    protected static void FinishPayment(string receipt) =>
        NetHelper.send(MessageId.CSPayOrderFinishReq, new CSPayOrderFinishReq { QueryJsonStr = receipt });

    protected static string OrderIdOf(SCPayOrderFinishNtf order) => order.CpOrderId.ToString(CultureInfo.InvariantCulture);

    private void OnPaymentComplete(NetMessage message)
    {
        if (Util.BodyOf<SCPayOrderFinishNtf>(message) is not { } order)
            return;
        if (order.Success || order.Errcode == (uint)ErrorCode.HasBeenFinished)
            CompletePayment(OrderIdOf(order));
        AfterPaymentComplete(order);
    }
}
