namespace Hufu.LocalServer.Battle;

/// <summary>
/// News about a ruler: he goes into a battle, or skips it. Its source may refuse, and may put other heroes into
/// <see cref="Encounter.Heroes"/> than those of his formation.
/// </summary>
internal readonly record struct BattleStarting(Encounter Battle);
