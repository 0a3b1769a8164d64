namespace Hufu.LocalServer.Heroes;

/// <summary>Tracks when a player gets the next free draw and the next guaranteed top hero in each pool.</summary>
internal sealed class FreeDraws : RulerPart
{
    /// <summary>Time of the next free draw, by pool id.</summary>
    public Dictionary<uint, uint> ByPool { get; } = [];

    /// <summary>Number of paid draws since the last hero of the highest rarity, by pool id.</summary>
    public Dictionary<uint, uint> Unlucky { get; } = [];
}
