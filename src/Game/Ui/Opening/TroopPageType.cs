namespace Hufu.Game.Ui;

/// <summary>Whose members the troop page sets.</summary>
public enum TroopPageType
{
    NONE = 0,
    PVE = 1,
    PVP = 2,
    TEAM = 3,
    MINI_WORLDWAR_TEAM = 4,
}
