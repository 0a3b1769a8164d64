namespace Hufu.Game.State;

/// <summary>Says that a hero is in a certain team or formation. If a hero is in several formations, there is one record for each of them.</summary>
public sealed record HeroEffectFateData(LocalHeroData localData, FateTeamType teamType, int teamIndex);
