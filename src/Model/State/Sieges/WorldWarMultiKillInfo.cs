namespace Hufu.Game.Sieges;

/// <summary>A fight of the player's that made or ended a run of wins.</summary>
/// <param name="IsPlayerForce">The winner is of the player's country.</param>
/// <param name="IsKill">It tells of the winner's run; else of the end of the loser's.</param>
public readonly record struct WorldWarMultiKillInfo(
    string KillerName, string DeathName, int KillerHero, int DeathHero, int KillNum, int DeathKillNum, bool IsPlayerForce, bool IsKill);
