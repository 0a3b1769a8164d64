namespace Hufu.Game.State;

/// <summary>The ground of a block on the battlefield of a world war.</summary>
public enum WorldWarSceneTerrainType
{
    NONE,
    NORMAL,
    RIVER,
    WOODS,
    HILL,
}
