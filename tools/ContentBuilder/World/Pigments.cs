using System.Numerics;
using Hufu.ContentBuilder.Paint;
using SkiaSharp;

namespace Hufu.ContentBuilder.World;

/// <summary>The colours of the land, as old blue-green scrolls have them: ochre plains, malachite slopes, azurite summits.</summary>
public static class Pigments
{
    public static readonly SKColor Foot = new(0xD2, 0xB2, 0x7C);
    public static readonly SKColor Meadow = new(0x94, 0xB4, 0x70);
    public static readonly SKColor Slope = new(0x4E, 0xA4, 0x86);
    public static readonly SKColor Peak = new(0x2A, 0x6C, 0xA4);
    public static readonly SKColor Road = new(0xE6, 0xCC, 0x9C);

    private static readonly SKColor Shore = new(0xDA, 0xC0, 0x8E);
    private static readonly SKColor Water = new(0x6A, 0xBC, 0xC4);
    private static readonly SKColor DeepWater = new(0x2F, 0x86, 0xAA);

    /// <summary>The colour beside the line between land and water: light sand, and shallow water before it.</summary>
    public static SKColor Bank(Vector3 at)
    {
        var grain = Noise.At((int)(at.X * 3), (int)(at.Z * 3), 4);
        return at.Y < Terrain.WaterLevel ? Palette.Mix(Water, DeepWater, 0.25f + grain * 0.12f) : Palette.Mix(Shore, Foot, grain * 0.4f);
    }

    /// <summary>The colour of a place whose height counts from the plain.</summary>
    /// <param name="rise">The share of its mountain's height; 0 in the plain.</param>
    public static SKColor Land(Vector3 at, float rise)
    {
        var grain = Noise.At((int)(at.X * 3), (int)(at.Z * 3), 4) - 0.5f;
        if (at.Y < Terrain.WaterLevel + 0.02f)
            return Palette.Mix(Water, DeepWater, Math.Clamp(Noise.Step(-0.2f, -2.4f, at.Y - Terrain.WaterLevel) + grain * 0.14f, 0, 1));

        // Turned away from the axes, along which the noise would show straight edges.
        var (u, v) = (at.X * 0.8f + at.Z * 0.6f, at.Z * 0.8f - at.X * 0.6f);
        var bend = Noise.Smooth(u * 0.03f, v * 0.03f, 8) * 1.1f;
        var dry = Noise.Cloud(u * 0.012f + bend, v * 0.012f + bend, 3, 4);
        var color = Palette.Mix(Meadow, Foot, Noise.Step(0.36f, 0.64f, dry + grain * 0.1f));
        var height = rise + grain * 0.16f;
        color = Palette.Mix(color, Meadow, Noise.Step(0.01f, 0.1f, height));
        color = Palette.Mix(color, Slope, Noise.Step(0.1f, 0.3f, height));
        color = Palette.Mix(color, Peak, Noise.Step(0.34f, 0.62f, height));
        return Palette.Mix(color, SKColors.White, 0.05f + grain * 0.08f);
    }
}
