using Hufu.Tables;

namespace Hufu.LocalServer.Shop;

/// <summary>A ruler wants to order something for money. Whoever would not sell it to him now refuses.</summary>
internal readonly record struct Ordering(ShopRechargeData Goods);
