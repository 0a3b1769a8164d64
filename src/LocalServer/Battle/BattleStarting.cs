namespace Hufu.LocalServer.Battle;

/// <summary>
/// Event reported when a player starts or skips a battle. The feature that created the battle can refuse the request, or replace the heroes in <see
/// cref="Encounter.Heroes"/>. By default, the heroes of the player's formation fight.
/// </summary>
internal readonly record struct BattleStarting(Encounter Battle);
