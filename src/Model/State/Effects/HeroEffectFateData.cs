namespace Hufu.Game.State;

/// <summary>A place in a team or formation where a hero stands.</summary>
public sealed record HeroEffectFateData(LocalHeroData localData, FateTeamType teamType, int teamIndex);
