using System.Text.Json;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Platform;
using Hufu.Game.Ui;
using Hufu.Protocol;
using Hufu.Tables;

namespace Hufu.Game.Startup.Platform;

/// <summary>Sells the items that cost money. Knows their prices and what the player has bought before.</summary>
public sealed class PaymentManager : GoSingleton2<PaymentManager>
{
    private const double AnswerSeconds = 10;

    private readonly Queue<(int Id, Action<string> Callback)> priceRequests = [];
    private PaymentShop shop = null!;
    private Dictionary<int, ProductInfo>? products;
    private int timer;

    public event Action? onPurchaseRecordChange;

    public bool IsItemListRefreshed => shop.HasGetItems;

    public IReadOnlyList<PaymentShopItem> Items => shop.Items;

    public bool HasBought => Items.Any(static item => item.HasBought);

    /// <summary>True until a guest has been warned that purchases can get lost without an account.</summary>
    public bool TravellerRechargeTip { get; set; } = true;

    /// <summary>Formats a price with its currency. The game's editions for different countries write prices differently.</summary>
    private static string Write(int price) => Util._T("LOC_UI_MONEY_SYMBOL") + (PlatformUtils.IsKorea()
        ? Util.GetPriceSpeciallyShowKind(price)
        : Util.GetPriceNumByLang(price, true, false));

    public void refreshItemList() => shop.refreshItemList();

    /// <param name="callback">Receives an empty text when the purchase is complete, otherwise an error message.</param>
    public void buy(uint itemId, Action<string> callback)
    {
        if (Find(itemId) is not { } item)
        {
            LogLine($"try to buy invalid item ({itemId})");
            return;
        }

        PlatformSDK.Instance.OnEvent("buyShopItem", item.HasBought ? "0" : "1");
        LogLine($"buy item {itemId}");
        MenuHelper.ShowWaiting(autoClose: false);
        var attributes = Player.PlayerAttributeData;
        var isFirst = attributes.HasUserAttr((long)USER_ATTR.SVR_FOREVER_RECHARGE_TOTAL) && attributes.GetUserAttrValue((long)USER_ATTR.SVR_FOREVER_RECHARGE_TOTAL) == 0;

        // Inside the callback, get the payment manager from PaymentManager.Instance. If the scene changes during the payment, the current payment
        // manager is destroyed, and PaymentManager.Instance returns a new one.
        PlatformSDK.Instance.Pay((int)itemId, item.Price, item.Name, error =>
        {
            if (error.Length > 0)
            {
                LogLine($"Pay Error : {error}");
            }
            else
            {
                Instance.NoteBought(itemId);
                if (isFirst)
                    PlatformSDK.Instance.OnEvent(Const.SDKEventName.RECHARGE_FIRST);
            }

            callback(error);
            Instance.CheckConnection();
        });
    }

    public PaymentShopItem? Find(uint itemId) => Items.FirstOrDefault(item => item.Id == itemId);

    public int getItemPrice(uint itemId) => Find(itemId)?.Price ?? 0;

    /// <summary>
    /// Passes the text of an item's price to the callback. The callback may be called later, because some stores must be asked for the price.
    /// </summary>
    public void getItemPriceText(int itemId, Action<string> callback)
    {
        if (products == null && PlatformUtils.HasLocalePrice())
        {
            priceRequests.Enqueue((itemId, callback));
            if (priceRequests.Count == 1)
                reloadPrices();
            return;
        }

        callback(PriceOf(itemId));
    }

    public void reloadPrices()
    {
        if (!PlatformUtils.HasLocalePrice())
            return;
        products = null;
        var asked = PaymentShop.FindRows().Select(static row => new ProductInfo(row.ItemID, Design.ShopRechargeDataCustom.ProductId(row), ""));
        PlatformSDK.Instance.LoadData(PlatformSDK.LoadType.GET_PRODUCT_INFO, JsonSerializer.Serialize(asked), TakePrices);
    }

    protected override void _init()
    {
        shop = new PaymentShop();
        shop.onPurchaseRecordChange += () => onPurchaseRecordChange?.Invoke();
        NetManager.Instance.CallsDropped += ForgetCheck;
    }

    protected override void _release() => NetManager.Instance.CallsDropped -= ForgetCheck;

    private static void LogLine(string text) => Log.Info($"[PaymentManager] {text}");

    private static string DefaultPrice(int itemId)
    {
        if (ShopRechargeTable.Instance.findById(itemId) is not { } row || ShopProductInfoTable.Instance.findById(row.ProductInfoId) is not { } product)
            return "INVALID_PRICE";
        return Write(product.Price);
    }

    private void NoteBought(uint itemId)
    {
        Find(itemId)?.HasBought = true;
        onPurchaseRecordChange?.Invoke();
    }

    private string PriceOf(int itemId) => products?.GetValueOrDefault(itemId)?.localPrice ?? DefaultPrice(itemId);

    private void TakePrices(string? answer)
    {
        try
        {
            if (!string.IsNullOrEmpty(answer))
                products = JsonSerializer.Deserialize<Dictionary<int, ProductInfo>>(answer);
        }
        catch (JsonException fault)
        {
            Log.Error($"[PaymentManager] Parse product info failed!\n{fault.Message}");
        }

        while (priceRequests.TryDequeue(out var request))
            request.Callback(PriceOf(request.Id));
    }

    /// <summary>Checks whether the server still answers, because the platform's own pages may have interrupted the game for a long time.</summary>
    private void CheckConnection()
    {
        if (timer != 0)
            return;
        MenuHelper.ShowWaiting();
        timer = Timer.once(AnswerSeconds, () =>
        {
            timer = 0;
            MenuHelper.HideWaiting();
            NetNotifyUI.Show(Util._T("LOC_NET_CONNECTION_BREAK"), static () => GameInitializer.BackToLoginUI(force: false));
        });
        NetHelper.send(NetRpc.Create(MessageId.CSQueryPurchaseRecordReq, null, (NetMessage _) =>
        {
            ForgetCheck();
            MenuHelper.HideWaiting();
        }));
    }

    /// <summary>
    /// Stops waiting for the server's answer, because it has arrived or the connection was lost. A lost connection is restored elsewhere.
    /// </summary>
    private void ForgetCheck()
    {
        Timer.remove(timer);
        timer = 0;
    }
}
