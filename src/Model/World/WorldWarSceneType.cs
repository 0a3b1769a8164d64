namespace Hufu.Game.World;

/// <summary>The types of wars. The server uses the same numbers.</summary>
public enum WorldWarSceneType
{
    /// <summary>Two countries fight over a city.</summary>
    WORLD_WAR = 1,

    /// <summary>A mini war, which is part of a story. Only the player takes part, against the computer.</summary>
    MINI_WORLD_WAR = 2,
}
