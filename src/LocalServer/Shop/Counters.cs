namespace Hufu.LocalServer.Shop;

/// <summary>A ruler's current offers in each shop.</summary>
internal sealed class Counters : RulerPart
{
    public Dictionary<uint, Counter> ByShop { get; } = [];
}
