using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// The light and mist of the world. It is immutable: set <see cref="Current"/> to another instance to change the light, and keep the old one to
/// restore it later.
/// </summary>
public sealed record WorldLight
{
    public static WorldLight Current { get; set; } = new();

    /// <summary>Direction from the world to the sun.</summary>
    public Vector3 ToSun { get; init; } = Vector3.Normalize(new Vector3(-0.62f, 0.85f, -0.42f));

    /// <summary>
    /// Color and strength of the sunlight. Values can be above 1. For the light from the sky and from the ground, see <see cref="Sky"/> and <see
    /// cref="Ground"/>.
    /// </summary>
    public Vector3 Sun { get; init; } = new(1.24f, 1.13f, 0.97f);

    public Vector3 Sky { get; init; } = new(0.50f, 0.59f, 0.68f);

    public Vector3 Ground { get; init; } = new(0.34f, 0.27f, 0.22f);

    public Color Mist { get; init; } = Color.Parse("E9E2CC");

    /// <summary>
    /// Distance from the camera at which the mist starts. At the distance <see cref="MistEnd"/>, it hides everything. If <see cref="MistEnd"/> is 0,
    /// there is no mist.
    /// </summary>
    public float MistStart { get; init; }

    public float MistEnd { get; init; }

    /// <summary>Height at which the mist is half as dense as on the ground. With 0, the mist is equally dense everywhere.</summary>
    public float MistHeight { get; init; }
}
