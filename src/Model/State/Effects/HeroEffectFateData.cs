namespace Hufu.Game.State;

/// <summary>A hero, and a team or formation that the hero is in.</summary>
public sealed record HeroEffectFateData(LocalHeroData localData, FateTeamType teamType, int teamIndex);
