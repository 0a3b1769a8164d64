namespace Hufu.BattleView;

/// <summary>The orientation of a mote.</summary>
internal enum MotePose
{
    /// <summary>Faces the camera.</summary>
    Facing,

    /// <summary>Faces the camera, with its lower edge at its position.</summary>
    Stand,

    /// <summary>Like <see cref="Stand"/>, but drawn below the figures.</summary>
    Behind,

    /// <summary>Faces the camera, and is mirrored if the effect points to the left.</summary>
    Side,

    /// <summary>Points in the direction in which it flies.</summary>
    Along,

    /// <summary>Lies on the ground below the figures and points in the direction of the effect.</summary>
    Flat,

    /// <summary>Horizontal in the air.</summary>
    Level,
}
