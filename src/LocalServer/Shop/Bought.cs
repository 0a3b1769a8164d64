using NetMsg;

namespace Hufu.LocalServer.Shop;

/// <summary>
/// Event reported when a ruler has bought something in a shop. Depending on the shop, the number counts single pieces or whole lots; see <see
/// cref="ShopTrade"/>.
/// </summary>
internal readonly record struct Bought(uint Shop, ShopItem Offer, uint Number);
