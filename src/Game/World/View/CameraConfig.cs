using System.Numerics;

namespace Hufu.Game.World;

/// <summary>How the camera stands at one of its levels, and how far it may go there.</summary>
public sealed record CameraConfig
{
    /// <summary>How far a drag moves it, for each axis.</summary>
    public float XMoveFactor { get; init; } = 1;

    public float ZMoveFactor { get; init; } = 1;

    public float XMin { get; init; }

    public float XMax { get; init; } = 3000;

    public float ZMin { get; init; }

    public float ZMax { get; init; } = 3000;

    /// <summary>Its height; high land lifts it.</summary>
    public float Y { get; init; }

    /// <summary>Its three angles in degrees, the first one downwards.</summary>
    public float[] Eular { get; init; } = [0, 0, 0];

    public float Fov { get; init; } = 6;

    public float Near { get; init; } = 1;

    public float FarLow { get; init; } = 1500;

    public Vector3 Angles => new(Eular[0], Eular[1], Eular[2]);
}
