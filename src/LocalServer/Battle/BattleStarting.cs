namespace Hufu.LocalServer.Battle;

/// <summary>
/// Event reported when a ruler starts or skips a battle. The feature that created it may refuse, or replace the heroes of the ruler's formation in
/// <see cref="Encounter.Heroes"/>.
/// </summary>
internal readonly record struct BattleStarting(Encounter Battle);
