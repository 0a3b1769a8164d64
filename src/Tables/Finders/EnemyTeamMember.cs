namespace Hufu.Tables;

/// <summary>A hero in an enemy team, with the values that the team defines for them.</summary>
/// <param name="Enemy">The hero's table row.</param>
/// <param name="Star">The hero's star rating.</param>
/// <param name="StarLevel">The hero's promotion level.</param>
public readonly record struct EnemyTeamMember(EnemyEnemyData Enemy, int Star, int StarLevel, int Level);
