using System.Numerics;

namespace Hufu.Game.World;

/// <summary>Position, angles and limits of the camera at one of its levels.</summary>
public sealed record CameraConfig
{
    /// <summary>Factors for how far a drag moves the camera along each axis.</summary>
    public float XMoveFactor { get; init; } = 1;

    public float ZMoveFactor { get; init; } = 1;

    public float XMin { get; init; }

    public float XMax { get; init; } = 3000;

    public float ZMin { get; init; }

    public float ZMax { get; init; } = 3000;

    /// <summary>Height of the camera. High ground raises it further.</summary>
    public float Y { get; init; }

    /// <summary>Rotation in degrees. The first angle tilts the camera downwards.</summary>
    public float[] Eular { get; init; } = [0, 0, 0];

    public float Fov { get; init; } = 6;

    public float Near { get; init; } = 1;

    public float FarLow { get; init; } = 1500;

    public Vector3 Angles => new(Eular[0], Eular[1], Eular[2]);
}
