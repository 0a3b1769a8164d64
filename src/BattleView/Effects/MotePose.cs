namespace Hufu.BattleView;

/// <summary>How a mote is turned.</summary>
internal enum MotePose
{
    /// <summary>Towards the camera.</summary>
    Facing,

    /// <summary>Towards the camera, with its foot on its place.</summary>
    Stand,

    /// <summary>As <see cref="Stand"/>, but under the figures.</summary>
    Behind,

    /// <summary>Towards the camera, and mirrored when the effect faces left.</summary>
    Side,

    /// <summary>Pointing where it flies.</summary>
    Along,

    /// <summary>On the ground under the figures, pointing where the effect faces.</summary>
    Flat,

    /// <summary>Level in the air.</summary>
    Level,
}
