namespace Hufu.Game.State;

/// <summary>The types of teams and formations in which heroes can activate fates together.</summary>
public enum FateTeamType
{
    None,
    PVE,
    PVP,

    /// <summary>The teams that march on the world map.</summary>
    TEAM,
}
