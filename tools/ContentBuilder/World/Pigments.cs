using System.Numerics;
using Hufu.ContentBuilder.Paint;
using SkiaSharp;

namespace Hufu.ContentBuilder.World;

/// <summary>The colors of the land, as in old landscape paintings: ochre plains, green slopes and blue summits.</summary>
public static class Pigments
{
    public static readonly SKColor Foot = new(0xD2, 0xB0, 0x74);
    public static readonly SKColor Meadow = new(0x8C, 0xAE, 0x6C);
    public static readonly SKColor Slope = new(0x44, 0xA0, 0x80);
    public static readonly SKColor Peak = new(0x28, 0x6C, 0xAC);
    public static readonly SKColor Road = new(0xE8, 0xCE, 0x9A);
    public static readonly SKColor Rock = new(0xB4, 0x94, 0x68);
    public static readonly SKColor ForestFloor = new(0x4C, 0x88, 0x5C);
    public static readonly SKColor Sunlit = new(0xD8, 0xDC, 0x8C);
    public static readonly SKColor Hollow = new(0x2C, 0x62, 0x5C);

    /// <summary>The colors from the bottom of the sea to the top of the shore. <c>Top</c> is the height up to which a color is used.</summary>
    public static readonly (float Top, SKColor Color)[] Shores =
    [
        (Beside(-52), new(0x24, 0x72, 0xA0)),
        (Beside(-36), new(0x2A, 0x82, 0xAC)),
        (Beside(-17), new(0x30, 0x90, 0xB4)),
        (Beside(-6), new(0x3A, 0x9C, 0xB8)),
        (Beside(-1.6f), new(0x62, 0xBA, 0xBE)),
        (Beside(0), new(0xDC, 0xEE, 0xE0)),
        (Beside(6), new(0xDA, 0xBE, 0x88)),
    ];

    private static readonly SKColor snow = new(0xE8, 0xF0, 0xF2);

    /// <summary>Returns the color of the ground at a point.</summary>
    /// <param name="rise">Height relative to the summit of the mountain, from 0 to 1. 0 in the plain.</param>
    /// <param name="dryness">With higher values there is more dry, ochre ground between the meadows.</param>
    public static SKColor Land(Vector3 at, float rise, float dryness = 0.3f)
    {
        foreach (var (top, band) in Shores)
            if (at.Y < top) return band;

        var grain = Noise.At((int)(at.X * 3), (int)(at.Z * 3), 4) - 0.5f;

        // Rotate the coordinates. Otherwise, the ground would show lines parallel to the edges of the world.
        var (u, v) = (at.X * 0.8f + at.Z * 0.6f, at.Z * 0.8f - at.X * 0.6f);
        var bend = Noise.Smooth(u * 0.03f, v * 0.03f, 8) * 1.1f;
        var dry = Noise.Cloud(u * 0.009f + bend, v * 0.009f + bend, 3, 4) + (dryness - 0.1f) * 0.3f - MathF.Min(at.Y, 25) * 0.004f;
        var color = Palette.Mix(Meadow, Foot, Noise.Step(0.36f, 0.62f, dry + grain * 0.07f));
        var height = rise + grain * 0.1f * Noise.Step(0, 0.1f, rise);
        color = Palette.Mix(color, Meadow, Noise.Step(0.01f, 0.08f, height));
        color = Palette.Mix(color, Slope, Noise.Step(0.06f, 0.26f, height));
        color = Palette.Mix(color, Peak, Noise.Step(0.28f, 0.6f, height) * Noise.Step(22, 52, at.Y));
        color = Palette.Mix(color, snow, Noise.Step(150, 172, at.Y + grain * 30));
        return color.Lighter(0.03f + grain * 0.06f);
    }

    /// <summary>Returns the height of the ground at a distance from the shoreline.</summary>
    /// <param name="shore">The distance. Negative in the water.</param>
    private static float Beside(float shore) => Terrain.WaterLevel + shore * Terrain.BankSlope;
}
