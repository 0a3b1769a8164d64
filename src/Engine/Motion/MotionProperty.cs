namespace Hufu.Engine;

/// <summary>The properties that a clip can animate.</summary>
public enum MotionProperty
{
    X,
    Y,
    Z,
    Scale,
    ScaleX,
    ScaleY,

    /// <summary>Rotation around the z axis in degrees, counterclockwise.</summary>
    Rotation,

    /// <summary>Rotation around the node's own x axis in degrees. Positive values turn a camera down.</summary>
    Pitch,

    /// <summary>Rotation around the vertical axis in degrees. Positive values turn a camera to the right.</summary>
    Yaw,
    Alpha,

    /// <summary>The fill amount of a sprite.</summary>
    Fill,

    /// <summary>Whether the node is shown: values above 0.5 show it.</summary>
    Active,

    /// <summary>The animation frame of a model.</summary>
    Frame,
}
