namespace Hufu.Game.State;

/// <summary>What somebody marches to; the numbers are those of the server's run targets.</summary>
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
