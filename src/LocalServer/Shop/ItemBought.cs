namespace Hufu.LocalServer.Shop;

/// <summary>News about a ruler: he has bought an item in a shop, and it is in his bag.</summary>
internal readonly record struct ItemBought(uint Item);
