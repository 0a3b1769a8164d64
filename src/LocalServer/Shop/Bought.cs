using NetMsg;

namespace Hufu.LocalServer.Shop;

/// <summary>A ruler has bought so many pieces or lots of an offer.</summary>
internal readonly record struct Bought(uint Shop, ShopItem Offer, uint Number);
