namespace Hufu.Game.State;

/// <summary>A hero and the team or formation that contains them.</summary>
public sealed record HeroEffectFateData(LocalHeroData localData, FateTeamType teamType, int teamIndex);
