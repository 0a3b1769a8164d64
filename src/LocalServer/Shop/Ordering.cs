using Hufu.Tables;

namespace Hufu.LocalServer.Shop;

/// <summary>Event reported when a player wants to buy goods for real money. Handlers refuse the request if these goods aren't for sale now.</summary>
internal readonly record struct Ordering(ShopRechargeData Goods);
