namespace Hufu.LocalServer.Shop;

/// <summary>The goods that the shops offer to one player.</summary>
internal sealed class Counters : RulerPart
{
    public Dictionary<uint, Counter> ByShop { get; } = [];
}
