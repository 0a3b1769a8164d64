namespace Hufu.Game.Sieges;

/// <summary>A fight involving the player that continued or ended a winning streak.</summary>
/// <param name="IsPlayerForce">Whether the winner belongs to the player's force.</param>
/// <param name="IsKill">True if this is about the winner's streak, false if it is about the end of the loser's streak.</param>
public readonly record struct WorldWarMultiKillInfo(
    string KillerName, string DeathName, int KillerHero, int DeathHero, int KillNum, int DeathKillNum, bool IsPlayerForce, bool IsKill);
