namespace Hufu.Battle;

/// <summary>How a projectile reaches its target.</summary>
public enum ProjectileFlight
{
    /// <summary>Flies in an arc to the place where the target stood at the time of the shot.</summary>
    Arrow,

    /// <summary>Flies straight and follows the target while it is alive.</summary>
    Bolt,

    /// <summary>
    /// Flies like <see cref="Bolt"/>. If the target dies on the way, the skill can still affect other fighters when the projectile arrives.
    /// </summary>
    LuanShe,

    /// <summary>Appears directly at the target.</summary>
    Teleport,

    /// <summary>Falls from the sky. Only for show: it hits nobody.</summary>
    RainArrow,
}
