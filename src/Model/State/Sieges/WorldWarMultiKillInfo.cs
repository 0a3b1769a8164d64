namespace Hufu.Game.Sieges;

/// <summary>A winning streak that was continued or ended in a fight of the player.</summary>
/// <param name="IsPlayerForce">Whether the winner belongs to the player's country.</param>
/// <param name="IsKill">True to announce the winner's streak, false to announce the end of the loser's streak.</param>
public readonly record struct WorldWarMultiKillInfo(
    string KillerName, string DeathName, int KillerHero, int DeathHero, int KillNum, int DeathKillNum, bool IsPlayerForce, bool IsKill);
