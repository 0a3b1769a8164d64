namespace Hufu.Game.State;

/// <summary>The terrain of a block on a siege map.</summary>
public enum WorldWarSceneTerrainType
{
    NONE,
    NORMAL,
    RIVER,
    WOODS,
    HILL,
}
