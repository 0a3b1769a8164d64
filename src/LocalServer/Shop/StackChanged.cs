namespace Hufu.LocalServer.Shop;

/// <summary>Something has come into a ruler's bag or has gone out of it.</summary>
internal readonly record struct StackChanged(uint Item, int By);
