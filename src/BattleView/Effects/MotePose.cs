namespace Hufu.BattleView;

/// <summary>Orientation of an effect's particles, for example facing the camera or flat on the ground.</summary>
internal enum MotePose
{
    /// <summary>Faces the camera.</summary>
    Facing,

    /// <summary>Faces the camera. The particle's lower edge is at its position, so that it seems to stand on the ground.</summary>
    Stand,

    /// <summary>Faces the camera and stands on the ground like <see cref="Stand"/>, but is drawn behind the figures.</summary>
    Behind,

    /// <summary>Faces the camera. The picture is mirrored if the effect points to the left side of the screen.</summary>
    Side,

    /// <summary>Faces the camera. The picture is rotated so that it points in the direction in which the particle flies.</summary>
    Along,

    /// <summary>The particle lies on the ground and points in the direction of the effect. It is drawn behind the figures.</summary>
    Flat,

    /// <summary>The particle lies horizontally in the air and points in the direction of the effect. It is drawn in front of the figures.</summary>
    Level,
}
