namespace Hufu.Pages.Wars;

/// <summary>What a line of the chronicle tells, seen from the player's country.</summary>
public enum WorldWarRecordType
{
    startOtherToOther,
    startWarMy,
    startWarEnemy,
    occupyMyCity,
    occupyEnemyCity,
    otherForce,
}
