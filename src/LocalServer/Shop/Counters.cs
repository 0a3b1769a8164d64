namespace Hufu.LocalServer.Shop;

/// <summary>What each shop has laid out for a ruler.</summary>
internal sealed class Counters : RulerPart
{
    public Dictionary<uint, Counter> ByShop { get; } = [];
}
