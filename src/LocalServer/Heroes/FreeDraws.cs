namespace Hufu.LocalServer.Heroes;

/// <summary>
/// Remembers a player's draws of random heroes. For each hero pool, stores when the next draw is free. Also counts the draws since the player last
/// won a hero of the highest rarity from this pool.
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
