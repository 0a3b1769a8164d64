using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using Hufu.Engine;
using Hufu.Game.Platform;

namespace Hufu.Game.Startup.Platform;

/// <summary>
/// A journal of payments. Each payment is stored until the game server has finished the payment's order, even if the game is interrupted. The journal
/// is encrypted on the disk, because receipts are proofs of payment.
/// </summary>
public static class PaymentGuard
{
    private const string KEY = "___PAYMENT_GUARD___";

    private static Dictionary<string, PaymentRecord>? payments;
    private static int currentRoleId;

    private static Dictionary<string, PaymentRecord> Payments => payments ??= Load();

    public static void SetRoleId(int roleId) => currentRoleId = roleId;

    /// <summary>Call this when the platform has received the money.</summary>
    public static void CompletePay(string orderId, string receipt, bool consumed)
    {
        if (Payments.TryAdd(orderId, new PaymentRecord(orderId, receipt, currentRoleId, consumed)))
            Save($"CompletePay orderId={orderId}");
        else
            LogLine($"Duplicated orderId:{orderId}");
    }

    /// <summary>
    /// Records that the platform has marked a purchase as used (consumed). Next, the game server must finish the order. Until the server has done
    /// this, <see cref="GetIncompletePayments"/> returns the payment.
    /// </summary>
    public static void CompleteConsumption(string orderId)
    {
        if (!Payments.TryGetValue(orderId, out var payment))
        {
            LogLine($"Unconsumed order {orderId} is not found!");
            return;
        }

        Payments[orderId] = payment with { consumed = true };
        Save($"CompleteConsumption orderId={orderId}");
    }

    /// <summary>Removes a payment from the journal. Call this when the game server has finished the payment's order.</summary>
    public static void CompleteTransaction(string orderId)
    {
        if (Payments.Remove(orderId))
            Save($"CompleteTransaction orderId={orderId}");
        else
            LogLine($"Transaction order {orderId} is not found!");
    }

    /// <summary>Removes an order that won't be finished, and logs its id.</summary>
    public static void RemoveTransaction(string orderId)
    {
        if (Payments.Remove(orderId, out var payment))
            Save($"RemoveTransaction orderId={orderId}    consumed={payment.consumed}");
        else
            LogLine($"Try to remove undefined transaction:{orderId}");
    }

    /// <summary>Returns the current character's payments that the game server still has to finish, as JSON for <see cref="PlatformSDK"/>.</summary>
    public static string GetIncompletePayments() =>
        Write(Payments.Values.Where(static payment => payment.consumed && payment.roleId == currentRoleId)).ToJsonString();

    public static List<PaymentRecord> GetUnconsumedPayments() => [.. Payments.Values.Where(static payment => !payment.consumed)];

    private static void LogLine(string text) => Log.Info($"[PaymentGuard] {text}");

    private static JsonObject Write(IEnumerable<PaymentRecord> records) => new(records.Select(static record => KeyValuePair.Create<string, JsonNode?>(record.orderId, new JsonObject
    {
        ["role_id"] = record.roleId.ToString(CultureInfo.InvariantCulture),
        ["cp_order_id"] = record.orderId,
        ["receipt"] = record.receipt,
        ["consumed"] = record.consumed ? "True" : "False",
    })));

    private static void Save(string what)
    {
        LogLine(what);
        Preferences.Set(KEY, ProtectedText.Protect(Write(Payments.Values).ToJsonString()));
    }

    private static Dictionary<string, PaymentRecord> Load()
    {
        var found = new Dictionary<string, PaymentRecord>();
        try
        {
            var text = ProtectedText.Unprotect(Preferences.GetText(KEY));
            foreach (var (orderId, node) in text.Length > 0 ? JsonNode.Parse(text)!.AsObject() : [])
            {
                if (orderId.Length > 0 && node is JsonObject record)
                    found[orderId] = new PaymentRecord(orderId, $"{record["receipt"]}", int.Parse($"{record["role_id"]}", CultureInfo.InvariantCulture), bool.Parse($"{record["consumed"]}"));
            }
        }
        catch (Exception fault) when (fault is JsonException or FormatException or InvalidOperationException)
        {
            Log.Error($"[PaymentGuard] Loading payment guard info failed! {fault.Message}");
        }

        return found;
    }

    public sealed record PaymentRecord(string orderId, string receipt, int roleId, bool consumed);
}
