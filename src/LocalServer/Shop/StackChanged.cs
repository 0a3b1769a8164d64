namespace Hufu.LocalServer.Shop;

/// <summary>Event reported when the number of an item in a player's bag has changed.</summary>
internal readonly record struct StackChanged(uint Item, int By);
