namespace Hufu.Game.State;

/// <summary>What kind of team a page forms.</summary>
public enum TroopPageType
{
    NONE,
    PVE,
    PVP,
    TEAM,
    MINI_WORLDWAR_TEAM,
}
