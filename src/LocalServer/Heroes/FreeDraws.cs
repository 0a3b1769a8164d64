namespace Hufu.LocalServer.Heroes;

/// <summary>
/// Remembers for each hero pool when the player can next recruit a random hero for free, and how many heroes they have won since their last one of
/// the highest rarity.
/// </summary>
internal sealed class FreeDraws : RulerPart
{
    /// <summary>Time of the next free hero draw, by pool id.</summary>
    public Dictionary<uint, uint> ByPool { get; } = [];

    /// <summary>
    /// Number of heroes that the player has won since their last hero of the highest rarity, by pool id. Heroes from tickets don't count.
    /// </summary>
    public Dictionary<uint, uint> Unlucky { get; } = [];
}
