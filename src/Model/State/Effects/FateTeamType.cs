namespace Hufu.Game.State;

/// <summary>The kinds of teams that a hero can belong to. They matter for fates, which are bonuses for certain heroes in the same team.</summary>
public enum FateTeamType
{
    None,
    PVE,
    PVP,

    /// <summary>The teams that march on the world map.</summary>
    TEAM,
}
