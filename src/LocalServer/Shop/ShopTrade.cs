using Hufu.Tables;

namespace Hufu.LocalServer.Shop;

/// <summary>How a shop sells, and as which deeds its sales count.</summary>
/// <param name="IsByThePiece">The number of an offer is its stock and the price is that of one piece; otherwise both are those of a lot.</param>
/// <param name="Purchase">The deed of one purchase.</param>
/// <param name="Spending">The deed of spending the shop's own currency.</param>
internal sealed record ShopTrade(bool IsByThePiece = false, GoalType? Purchase = null, GoalType? Spending = null)
{
    private static readonly Dictionary<uint, ShopTrade> byShop = new()
    {
        [1] = new(IsByThePiece: true, GoalType.MARKET_QUEST_SHOP),
        [10] = new(Purchase: GoalType.MALL),
        [96] = new(IsByThePiece: true, GoalType.CONTRIBUTION_STORE, GoalType.SHOP_CONTRIBUTION_STORE_COST),
        [98] = new(IsByThePiece: true),
        [99] = new(IsByThePiece: true, GoalType.PVP_SHOP, GoalType.SHOP_PVP_MEDAL_COST),
        [100] = new(Purchase: GoalType.SOUL_SHOP, Spending: GoalType.SHOP_SOUL_COST),
    };

    public static ShopTrade Of(uint shop) => byShop.GetValueOrDefault(shop) ?? new();
}
