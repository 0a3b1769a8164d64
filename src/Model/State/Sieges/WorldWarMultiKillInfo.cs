namespace Hufu.Game.Sieges;

/// <summary>The result of a siege fight in which the player took part.</summary>
/// <param name="KillNum">How many fights the winner has won in a row.</param>
/// <param name="DeathKillNum">How many fights the loser had won in a row before this defeat.</param>
/// <param name="IsPlayerForce">Whether the winner belongs to the player's country.</param>
/// <param name="IsKill">False for an additional report that the loser's winning streak has ended. Otherwise true.</param>
public readonly record struct WorldWarMultiKillInfo(
    string KillerName, string DeathName, int KillerHero, int DeathHero, int KillNum, int DeathKillNum, bool IsPlayerForce, bool IsKill);
