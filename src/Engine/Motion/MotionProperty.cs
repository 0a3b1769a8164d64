namespace Hufu.Engine;

/// <summary>What a track of a clip moves.</summary>
public enum MotionProperty
{
    X,
    Y,
    Z,
    Scale,
    ScaleX,
    ScaleY,

    /// <summary>Degrees about the axis out of the screen, against the clock.</summary>
    Rotation,

    /// <summary>Degrees about the object's own x axis: a camera looks down.</summary>
    Pitch,

    /// <summary>Degrees about the upright axis: a camera looks to the right.</summary>
    Yaw,
    Alpha,

    /// <summary>How full a sprite is.</summary>
    Fill,

    /// <summary>Shown above a half, hidden below.</summary>
    Active,

    /// <summary>The frame that a model shows.</summary>
    Frame,
}
