using NetMsg;

namespace Hufu.LocalServer.Shop;

/// <summary>Event reported when a player has bought something in a shop.</summary>
/// <param name="Number">Number of pieces if the shop sells single pieces (see <see cref="ShopTrade.IsByThePiece"/>). Otherwise, how many times the
/// player has bought the whole offer.</param>
internal readonly record struct Bought(uint Shop, ShopItem Offer, uint Number);
