namespace Hufu.Game.Sieges;

/// <summary>The sides of a siege.</summary>
public enum WorldWarSceneForceType
{
    FORCE_NONE,

    /// <summary>The attacker.</summary>
    FORCE_1,

    /// <summary>The defender.</summary>
    FORCE_2,
}
