namespace Hufu.Pages.Wars;

/// <summary>
/// Types of entries in the history of wars. "My" is the player's country. "Enemy" is a country at war with the player's country. "Other" means that
/// the player's country isn't involved.
/// </summary>
public enum WorldWarRecordType
{
    startOtherToOther,
    startWarMy,
    startWarEnemy,
    occupyMyCity,
    occupyEnemyCity,
    otherForce,
}
