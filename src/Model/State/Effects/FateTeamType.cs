namespace Hufu.Game.State;

/// <summary>The types of groups in which heroes can complete fates together.</summary>
public enum FateTeamType
{
    None,
    PVE,
    PVP,

    /// <summary>The teams that march across the world.</summary>
    TEAM,
}
