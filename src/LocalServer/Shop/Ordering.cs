using Hufu.Tables;

namespace Hufu.LocalServer.Shop;

/// <summary>Event reported when a ruler wants to buy something for real money. Handlers refuse it if it isn't for sale now.</summary>
internal readonly record struct Ordering(ShopRechargeData Goods);
