namespace Hufu.Game.World;

/// <summary>The types of wars.</summary>
public enum WorldWarSceneType
{
    /// <summary>Two forces fight over a city.</summary>
    WORLD_WAR = 1,

    /// <summary>The war is a chapter of a story.</summary>
    MINI_WORLD_WAR = 2,
}
