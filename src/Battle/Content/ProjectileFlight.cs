namespace Hufu.Battle;

/// <summary>The ways in which a shot gets to its target.</summary>
public enum ProjectileFlight
{
    /// <summary>In an arc to where the target stood.</summary>
    Arrow,

    /// <summary>Straight after the target, as long as it lives.</summary>
    Bolt,

    /// <summary>As a bolt, but it tells of its hit even when the target has died.</summary>
    LuanShe,

    /// <summary>It shows up at the target.</summary>
    Teleport,

    /// <summary>It falls to the ground and hits nobody.</summary>
    RainArrow,
}
