using Hufu.Tables;

namespace Hufu.LocalServer.Shop;

/// <summary>An order is paid, and its gold is with the ruler. Told once for each order.</summary>
internal readonly record struct Recharged(ShopRechargeData Goods);
