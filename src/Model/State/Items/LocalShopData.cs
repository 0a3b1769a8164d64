using Hufu.Game.Core;

namespace Hufu.Game.State;

/// <summary>What a shop offered when it was last asked.</summary>
public sealed class LocalShopData(int shopId)
{
    private Countdown refresh;

    /// <summary>The shop's id.</summary>
    public int UID { get; } = shopId;

    public List<LocalGoodsData> GoodsList { get; } = [];

    /// <summary>Seconds until the shop gets new goods.</summary>
    public int RefreshTime
    {
        get => refresh.Left;
        set => refresh = Countdown.Of(value);
    }

    /// <summary>The number of an offer is its stock, of which single pieces are sold; elsewhere it is the size of a lot.</summary>
    public bool SellsByThePiece => UID is Const.Shops.SHOP_CITY or Const.Shops.SHOP_Exploit or Const.Shops.SHOP_GUILD or Const.Shops.SHOP_PVP;

    /// <summary>The place of the first goods of that item; -1 when there are none.</summary>
    public int GetGoodsIndex(int itemId) => GoodsList.FindIndex(goods => goods.ItemId == itemId);
}
