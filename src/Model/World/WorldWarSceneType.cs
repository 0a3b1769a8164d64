namespace Hufu.Game.World;

/// <summary>What a war is fought for.</summary>
public enum WorldWarSceneType
{
    /// <summary>Two countries over a city.</summary>
    WORLD_WAR = 1,

    /// <summary>A chapter of a story.</summary>
    MINI_WORLD_WAR = 2,
}
