namespace Hufu.LocalServer.Battle;

/// <summary>
/// Event reported when a player starts or skips a battle, except in the arena. The heroes of the player's formation will fight, unless an event
/// handler replaces them in <see cref="Encounter.Heroes"/>. A handler can also refuse the battle.
/// </summary>
internal readonly record struct BattleStarting(Encounter Battle);
