using NetMsg;

namespace Hufu.LocalServer.Shop;

/// <summary>Event reported when a player has bought something in a shop.</summary>
/// <param name="Number">How much the player has bought with this purchase; earlier purchases don't count. This is a number of pieces if the shop
/// sells single pieces (see <see cref="ShopTrade.IsByThePiece"/>). In other shops, it is the number of whole offers.</param>
internal readonly record struct Bought(uint Shop, ShopItem Offer, uint Number);
