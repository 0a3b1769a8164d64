using Hufu.Game.Platform;
using Hufu.Tables;

namespace Hufu.Game.Design;

/// <summary>Finds the price and the store product of a recharge item.</summary>
public static class ShopRechargeDataCustom
{
    /// <summary>Returns the offer's price, or 0 if the table of products doesn't contain the offer's product.</summary>
    public static int Price(this ShopRechargeData row) => ShopProductInfoTable.Instance.findById(row.ProductInfoId)?.Price ?? 0;

    /// <summary>Returns the item's id in the store of this platform, or an empty text if it isn't sold there.</summary>
    public static string ProductId(this ShopRechargeData row) => ProductOf(row)?.ProductId ?? "";

    public static string LocalePrice(this ShopRechargeData row) => ProductOf(row)?.LocalePrice ?? "";

    private static ShopProductData? ProductOf(ShopRechargeData row) =>
        ShopProductTable.Instance.findById(row.ProductInfoId).Find(static product => product.PlatformId == PlatformSDK.Instance.PlatformId);
}
