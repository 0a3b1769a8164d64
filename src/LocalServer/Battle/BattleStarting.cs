namespace Hufu.LocalServer.Battle;

/// <summary>
/// Event reported when a ruler starts or skips a battle. The feature that created the battle can refuse the request. It can also replace the heroes
/// in <see cref="Encounter.Heroes"/>, which are those of the ruler's formation.
/// </summary>
internal readonly record struct BattleStarting(Encounter Battle);
