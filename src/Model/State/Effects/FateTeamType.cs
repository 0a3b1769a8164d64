namespace Hufu.Game.State;

/// <summary>The groups in which the player's heroes can stand side by side.</summary>
public enum FateTeamType
{
    None,
    PVE,
    PVP,

    /// <summary>The teams that march over the world.</summary>
    TEAM,
}
