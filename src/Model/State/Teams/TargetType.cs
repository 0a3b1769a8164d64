namespace Hufu.Game.State;

/// <summary>The types of targets to which the player and their teams can march. The server uses the same numbers.</summary>
public enum TargetType
{
    TARGET_NONE,
    TARGET_CITY,
    TARGET_MONSTER,
    TARGET_WORLD_WAR,
    TARGET_RESOURCE,
    TARGET_FORCE_RESOURCE,
    TARGET_RESOURCEMONSTER,
    TARGET_BORDER,
    TARGET_BARBARIANSMONSTER,
    TARGET_MINI_WORLD_WAR,
}
