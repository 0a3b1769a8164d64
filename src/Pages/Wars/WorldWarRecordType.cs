namespace Hufu.Pages.Wars;

/// <summary>Types of entries in the history of wars, from the view of the player's country.</summary>
public enum WorldWarRecordType
{
    startOtherToOther,
    startWarMy,
    startWarEnemy,
    occupyMyCity,
    occupyEnemyCity,
    otherForce,
}
