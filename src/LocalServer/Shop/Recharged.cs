using Hufu.Tables;

namespace Hufu.LocalServer.Shop;

/// <summary>Event reported once for each paid order, after the player has received the gold.</summary>
internal readonly record struct Recharged(ShopRechargeData Goods);
