using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Platform;
using Hufu.Game.State;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.Startup.Platform;

/// <summary>The items that this platform sells, and which of them the player has bought before.</summary>
public sealed class PaymentShop
{
    private readonly List<PaymentShopItem> items = [];

    public event Action? onPurchaseRecordChange;

    public IReadOnlyList<PaymentShopItem> Items => items;

    /// <summary>Whether the server has sent the list of items that the player has bought before.</summary>
    public bool HasGetItems { get; private set; }

    /// <summary>Returns the table rows of the items that are sold on this platform. Items without a platform are sold on all platforms.</summary>
    public static List<ShopRechargeData> FindRows()
    {
        var rows = new List<ShopRechargeData>();
        ShopRechargeTable.Instance.eachTable(row =>
        {
            if (row.PlatformId.Length == 0 || row.PlatformId.Contains(PlatformSDK.Instance.PlatformId))
                rows.Add(row);
        });
        return rows;
    }

    public void refreshItemList()
    {
        items.Clear();
        items.AddRange(FindRows().Select(static row => new PaymentShopItem(row)));

        // Set the handler before each request, because a lost connection removes all handlers.
        Pushes.Take(MessageId.CSQueryPurchaseRecordReq, TakeRecords);
        NetHelper.send(MessageId.CSQueryPurchaseRecordReq);
    }

    private void TakeRecords(NetMessage message)
    {
        if (Util.BodyOf<SCQueryPurchaseRecordAck>(message) is { } answer)
        {
            foreach (var record in answer.PurchaseRecord)
                items.Find(item => item.Id == record.GoodsId)?.HasBought = true;
            HasGetItems = true;
        }

        onPurchaseRecordChange?.Invoke();
    }
}
