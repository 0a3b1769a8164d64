namespace Hufu.Engine;

/// <summary>What a track of a clip moves.</summary>
public enum MotionProperty
{
    X,
    Y,
    Scale,
    ScaleX,
    ScaleY,

    /// <summary>Degrees about the axis out of the screen, against the clock.</summary>
    Rotation,
    Alpha,

    /// <summary>How full a sprite is.</summary>
    Fill,

    /// <summary>Shown above a half, hidden below.</summary>
    Active,
}
