using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Protocol;
using NetMsg;

namespace Hufu.Game.Platform;

/// <content>Payments. The platform charges the player, but a purchase is only complete when the game server confirms it.</content>
public abstract partial class PlatformSDK
{
    /// <param name="callback">Receives an empty text on success, otherwise what went wrong.</param>
    public virtual void Pay(int id, int price, string description, Action<string> callback) => callback("Not Supported");

    /// <summary>Removes an order that the game server has completed.</summary>
    public virtual void CompletePayment(string orderId)
    {
    }

    /// <summary>Resends the payments that the game server hasn't completed. Called at every game entry.</summary>
    public virtual void ContinueIncompletePayments()
    {
        NetManager.Instance.setMessageNotify(MessageId.SCPayOrderFinishNtf, null);
        NetManager.Instance.setMessageNotify(MessageId.SCPayOrderFinishNtf, OnPaymentComplete);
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

    /// <summary>
    /// Returns the payments that the player has made but the game server hasn't completed: a JSON object with the order ids as keys.
    /// </summary>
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
