using Hufu.Game.Core;

namespace Hufu.Game.State;

/// <summary>The offers of a shop, as the server last sent them.</summary>
public sealed class LocalShopData(int shopId)
{
    private Countdown refresh;

    /// <summary>Id of the shop.</summary>
    public int UID { get; } = shopId;

    public List<LocalGoodsData> GoodsList { get; } = [];

    /// <summary>Seconds until the shop gets new offers.</summary>
    public int RefreshTime
    {
        get => refresh.Left;
        set => refresh = Countdown.Of(value);
    }

    /// <summary>
    /// Whether the shop sells single items instead of packs. For single items, <see cref="LocalGoodsData.Number"/> is the number of items left. For
    /// packs, it is the number of items in a pack.
    /// </summary>
    public bool SellsByThePiece => UID is Const.Shops.SHOP_CITY or Const.Shops.SHOP_Exploit or Const.Shops.SHOP_GUILD or Const.Shops.SHOP_PVP;

    /// <summary>Returns the index of the first offer of an item, or -1 if there is none.</summary>
    public int GetGoodsIndex(int itemId) => GoodsList.FindIndex(goods => goods.ItemId == itemId);
}
