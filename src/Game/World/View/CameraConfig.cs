using System.Numerics;

namespace Hufu.Game.World;

/// <summary>Height, angles and limits of the camera at one of its levels.</summary>
public sealed record CameraConfig
{
    /// <summary>Factor for how far a drag moves the camera along x.</summary>
    public float XMoveFactor { get; init; } = 1;

    public float ZMoveFactor { get; init; } = 1;

    public float XMin { get; init; }

    public float XMax { get; init; } = 3000;

    public float ZMin { get; init; }

    public float ZMax { get; init; } = 3000;

    /// <summary>Height of the camera. Above high ground, the camera is raised further.</summary>
    public float Y { get; init; }

    /// <summary>Rotation about x, y and z in degrees. The angle about x tilts the camera downwards.</summary>
    public float[] Eular { get; init; } = [0, 0, 0];

    public float Fov { get; init; } = 6;

    public float Near { get; init; } = 1;

    public float FarLow { get; init; } = 1500;

    public Vector3 Angles => new(Eular[0], Eular[1], Eular[2]);
}
