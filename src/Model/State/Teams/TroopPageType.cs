namespace Hufu.Game.State;

/// <summary>The types of teams and formations that players can edit on a page.</summary>
public enum TroopPageType
{
    NONE,
    PVE,
    PVP,
    TEAM,
    MINI_WORLDWAR_TEAM,
}
