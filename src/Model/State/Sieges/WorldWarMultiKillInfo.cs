namespace Hufu.Game.Sieges;

/// <summary>The result of a siege fight in which the player took part.</summary>
/// <param name="KillNum">How many fights the winner has won in a row.</param>
/// <param name="DeathKillNum">How many fights the loser had won in a row before this defeat.</param>
/// <param name="IsPlayerForce">Whether the winner belongs to the player's country.</param>
/// <param name="IsKill">True in the first report of a fight. If the loser had won several fights in a row, a second report follows. It contains the
/// same data, except that this value is false.</param>
public readonly record struct WorldWarMultiKillInfo(
    string KillerName, string DeathName, int KillerHero, int DeathHero, int KillNum, int DeathKillNum, bool IsPlayerForce, bool IsKill);
