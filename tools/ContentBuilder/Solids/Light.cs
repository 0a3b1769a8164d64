using System.Numerics;
using SkiaSharp;

namespace Hufu.ContentBuilder.Solids;

/// <summary>The light in rendered pictures: a warm sun from the upper left, blue light from the sky and warm light from the ground.</summary>
public sealed record Light
{
    public Vector3 ToSun { get; init; } = Vector3.Normalize(new Vector3(-0.62f, 0.85f, 0.42f));
    public Vector3 Sun { get; init; } = new(1.24f, 1.13f, 0.97f);
    public Vector3 Sky { get; init; } = new(0.50f, 0.59f, 0.68f);
    public Vector3 Ground { get; init; } = new(0.34f, 0.27f, 0.22f);

    public SKColor Mist { get; init; } = new(0xE9, 0xE2, 0xCC);
    public float MistStart { get; init; } = float.MaxValue;
    public float MistEnd { get; init; } = float.MaxValue;

    /// <summary>Whether mist makes distant objects transparent. A sky that is painted behind them then becomes visible.</summary>
    public bool MistIsClear { get; init; }
}
