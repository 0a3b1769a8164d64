using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// Sun, sky and mist of the world. It never changes itself: keep <see cref="Current"/> to give it back later, and set
/// another one to change the light.
/// </summary>
public sealed record WorldLight
{
    public static WorldLight Current { get; set; } = new();

    /// <summary>From the world towards the sun.</summary>
    public Vector3 ToSun { get; init; } = Vector3.Normalize(new Vector3(-0.62f, 0.85f, -0.42f));

    /// <summary>Strengths of the lights; they may be above 1.</summary>
    public Vector3 Sun { get; init; } = new(1.24f, 1.13f, 0.97f);

    public Vector3 Sky { get; init; } = new(0.50f, 0.59f, 0.68f);

    public Vector3 Ground { get; init; } = new(0.34f, 0.27f, 0.22f);

    public Color Mist { get; init; } = Color.Parse("E9E2CC");

    /// <summary>Where the mist begins and where it swallows everything, counted from the camera; there is none when the end is 0.</summary>
    public float MistStart { get; init; }

    public float MistEnd { get; init; }

    /// <summary>How high the mist lies: what stands above it is seen twice as well. 0 is everywhere.</summary>
    public float MistHeight { get; init; }
}
