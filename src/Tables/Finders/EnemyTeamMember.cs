namespace Hufu.Tables;

/// <summary>A hero in an enemy team, with the growth that the team gives it.</summary>
/// <param name="Enemy">The hero's row.</param>
/// <param name="Star">The star of its card.</param>
/// <param name="StarLevel">Its promotion level.</param>
/// <param name="Level">Its level.</param>
public readonly record struct EnemyTeamMember(EnemyEnemyData Enemy, int Star, int StarLevel, int Level);
