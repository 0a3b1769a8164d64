using Hufu.Tables;

namespace Hufu.LocalServer.Shop;

/// <summary>How a shop sells its goods, and which goals a purchase counts towards.</summary>
/// <param name="IsByThePiece">True if players can buy single pieces of an offer. False if they must buy all pieces of an offer together.</param>
/// <param name="Purchase">Type of the goals that count purchases in this shop.</param>
/// <param name="Spending">Type of the goals that count how much of the shop's own currency the player spends.</param>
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
