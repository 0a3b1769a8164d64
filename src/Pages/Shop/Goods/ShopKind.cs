using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Protocol;
using Hufu.Tables;
using Shops = Hufu.Game.Core.Const.Shops;

namespace Hufu.Pages.Shop;

/// <summary>A shop's currency, prices and limits.</summary>
public readonly record struct ShopKind(int Id)
{
    public const int MaxOnceBuyNumber = 99;

    public LocalShopData? Record => Player.ShopDataGet(Id);

    public ShopShopData? Rules => ShopShopTable.Instance.findById(Id);

    /// <summary>Key of the player attribute that the shop uses as currency; 0 if its currency isn't a player attribute.</summary>
    public int CurrencyKey => (int)(Id switch
    {
        Shops.SHOP_GUILD => USER_ATTR.SVR_FOREVER_GUILD_CONTRIBUTE,
        Shops.SHOP_PVP => USER_ATTR.SVR_FOREVER_ARENA_PVP_MEDAL,
        Shops.SHOP_SCRIPT => USER_ATTR.SVR_FOREVER_SCRIPT_TWO_PLAY_KEY,
        _ => 0u,
    });

    public CurrencyType Currency => Id switch
    {
        Shops.SHOP_CITY => CurrencyType.COIN,
        Shops.SHOP_Exploit => CurrencyType.EXPLOIT,
        _ => CurrencyKey != 0 ? CurrencyType.USER_ATTR : CurrencyType.GOLD,
    };

    /// <summary>Amount of the shop's currency that the player has.</summary>
    public int Holding => Util.GetMaxNumberCanBuy(Currency, price: 1, CurrencyKey);

    /// <summary>Whether the shop sells all its goods at a reduced price.</summary>
    public bool IsSale => Id is >= Shops.SHOP_ACTIVITY_SHOP and <= Shops.SHOP_ACTIVITY_SHOP3 or Shops.SHOP_TIMELIMIT;

    public bool ShowsLimits => IsSale || Id == Shops.SHOP_SCRIPT;

    /// <summary>
    /// Whether the shop sells single items instead of packs. For single items, <see cref="LocalGoodsData.Number"/> is the number of items left. For
    /// packs, it is the number of items in a pack.
    /// </summary>
    public bool SellsByPiece => IsBoundByStock && !IsSale;

    private bool IsBoundByStock => Id is not (Shops.SHOP_FIXED or Shops.SHOP_SCRIPT or Shops.SHOP_TIMELIMIT);

    public bool IsReduced(LocalGoodsData goods) => IsSale || (Id == Shops.SHOP_SCRIPT && goods.IsDiscount);

    public int UnitPrice(LocalGoodsData goods) => IsReduced(goods) ? goods.DiscountPrice : goods.Price;

    /// <summary>Returns how many times the goods can be bought. If the goods have no limit of their own, the shop's limit applies.</summary>
    public int Limit(LocalGoodsData goods) => goods.MaxBuyNum != 0 ? goods.MaxBuyNum : Rules?.BuyTime ?? 0;

    public int Left(LocalGoodsData goods) => Math.Max(0, Limit(goods) - goods.BuyTimes);

    /// <summary>Limits a count to what a single purchase allows.</summary>
    public int Fit(int count, LocalGoodsData goods) => Math.Clamp(IsBoundByStock ? Math.Min(count, goods.Number) : count, 1, MaxOnceBuyNumber);

    /// <summary>
    /// Returns false if the plus button must be disabled because the player has already chosen as many pieces as they may still buy. This only
    /// happens in the shops <c>SHOP_SCRIPT</c> and <c>SHOP_TIMELIMIT</c>. For all other shops, the result is always true. Most of them only check
    /// their stock when the player presses the button.
    /// </summary>
    /// <param name="count">Number of pieces that the player has chosen so far.</param>
    public bool OffersMore(int count, LocalGoodsData goods) => Id == Shops.SHOP_FIXED || IsBoundByStock || count < Left(goods);

    public bool Allows(int count, LocalGoodsData goods) => Id == Shops.SHOP_FIXED || count <= (IsBoundByStock ? goods.Number : Left(goods));

    /// <summary>Returns the name of the currency with which the goods are paid, or an empty text if this currency has no name.</summary>
    public string ResolveCurrencyName(LocalGoodsData goods) => (Id, goods.CurrencyType) switch
    {
        (Shops.SHOP_SCRIPT, _) => "LOC_WORLD_OBJECTIVES_EXPLAIN_BTN_7",
        (Shops.SHOP_PVP, _) => "LOC_ITEM_SOURCE_TYPEDESC_32",
        (Shops.SHOP_GUILD, _) => "LOC_ITEM_SOURCE_TYPEDESC_37",
        (Shops.SHOP_Exploit, _) or (_, CurrencyType.EXPLOIT) => "LOC_UI_COUNTRYWAR_AGENT_COUNTRYWAR_CONTRIBUTION",
        (_, CurrencyType.COIN) => "LOC_UI_COMMON_NORMAL_MONEY",
        (_, CurrencyType.GOLD or CurrencyType.BIND_GOLD) => "LOC_UI_COMMON_SPECIAL_MONEY",
        (_, CurrencyType.REPUTATION) => "LOC_UI_COMMON_REPUTATION",
        (_, CurrencyType.CONTRIBUTION) => "LOC_UI_COUNTRYWAR_AGENT_BORDER_CONTRIBUTION_UI",
        (_, CurrencyType.PROVISIONS) => "LOC_ITEM_SOURCE_TYPEDESC_15",
        (_, CurrencyType.WOOD) => "LOC_ITEM_SOURCE_TYPEDESC_16",
        (_, CurrencyType.STONE) => "LOC_ITEM_SOURCE_TYPEDESC_17",
        (_, CurrencyType.IRON) => "LOC_ITEM_SOURCE_TYPEDESC_18",
        (_, CurrencyType.GUILD_MONEY) => "LOC_ITEM_SOURCE_TYPEDESC_37",
        (_, CurrencyType.GENERAL_SOUL) => "LOC_UI_HEROLIST_TAB_LEFT_2",
        _ => null,
    } is { } key ? Util._T(key) : "";
}
