using NetMsg;

namespace Hufu.LocalServer.Shop;

/// <summary>Event reported when a ruler has bought something in a shop. The number is that of pieces or lots, depending on the shop.</summary>
internal readonly record struct Bought(uint Shop, ShopItem Offer, uint Number);
