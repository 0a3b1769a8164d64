namespace Hufu.Game.State;

/// <summary>The types of teams and formations in which certain heroes get bonuses for being together (fates).</summary>
public enum FateTeamType
{
    None,
    PVE,
    PVP,

    /// <summary>The teams that march on the world map.</summary>
    TEAM,
}
