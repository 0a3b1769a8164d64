using Hufu.Game.Platform;
using Hufu.Tables;

namespace Hufu.Game.Design;

/// <summary>Tells price and store product of a recharge item.</summary>
public static class ShopRechargeDataCustom
{
    /// <summary>The price; 0 for an item without a product.</summary>
    public static int Price(this ShopRechargeData row) => ShopProductInfoTable.Instance.findById(row.ProductInfoId)?.Price ?? 0;

    /// <summary>The item's name in this platform's store; empty when it isn't sold there.</summary>
    public static string ProductId(this ShopRechargeData row) => ProductOf(row)?.ProductId ?? "";

    public static string LocalePrice(this ShopRechargeData row) => ProductOf(row)?.LocalePrice ?? "";

    private static ShopProductData? ProductOf(ShopRechargeData row) =>
        ShopProductTable.Instance.findById(row.ProductInfoId).Find(static product => product.PlatformId == PlatformSDK.Instance.PlatformId);
}
