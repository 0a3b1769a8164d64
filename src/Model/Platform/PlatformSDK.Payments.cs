using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Protocol;
using NetMsg;

namespace Hufu.Game.Platform;

/// <content>Payments: the platform takes the money, but only the game server says that a purchase is complete.</content>
public abstract partial class PlatformSDK
{
    /// <param name="callback">Hears an empty text for success, or what went wrong.</param>
    public virtual void Pay(int id, int price, string description, Action<string> callback) => callback("Not Supported");

    /// <summary>The server has finished an order: the platform may forget it.</summary>
    public virtual void CompletePayment(string orderId)
    {
    }

    /// <summary>Sends the payments of earlier runs again that the game server hasn't finished. At every game entry.</summary>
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

    /// <summary>The payments that the platform has taken and the game server hasn't finished: a JSON object by order id.</summary>
    protected virtual string GetIncompletePayments() => "{}";

    protected virtual string ConvertReceipt(JsonNode? payment) => payment?["receipt"]?.GetValue<string>() ?? "";

    protected virtual void AfterPaymentComplete(SCPayOrderFinishNtf order)
    {
    }

    /// <summary>Shows the game server the platform's proof of a payment. Any thread may call it.</summary>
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
