namespace Hufu.Game.State;

/// <summary>The types of teams and formations that a page can edit.</summary>
public enum TroopPageType
{
    NONE,
    PVE,
    PVP,
    TEAM,
    MINI_WORLDWAR_TEAM,
}
