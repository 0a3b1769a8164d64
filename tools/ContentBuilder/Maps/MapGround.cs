using Hufu.ContentBuilder.Build;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.World;
using SkiaSharp;

namespace Hufu.ContentBuilder.Maps;

/// <summary>
/// The bottom layer of the painted world map. It shows land and water, with a dark line along the shore. A fine pattern makes it look like woven
/// silk.
/// </summary>
public sealed class MapGround
{
    private const int Width = RealmPainting.Width;
    private const int Height = RealmPainting.Height;
    private const int Density = RealmPainting.Density;

    private static readonly SKColor steppe = new(0xEA, 0xD6, 0xA8);
    private static readonly SKColor meadow = new(0xCC, 0xD4, 0xA4);
    private static readonly SKColor shallows = new(0x8C, 0xC6, 0xC4);
    private static readonly SKColor deep = new(0x3C, 0x84, 0xA2);
    private static readonly SKColor shore = new(0x2A, 0x52, 0x60);

    /// <summary>Height of the land above the water for each point of the map. The points are one screen unit apart.</summary>
    private readonly float[] heights = new float[Width * Height];

    /// <summary>Distance to the nearest land for each point of the map, in screen units.</summary>
    private readonly float[] offshore = new float[Width * Height];

    private readonly SKColor[] washes = new SKColor[Width * Height];

    public MapGround(Terrain terrain)
    {
        Work.For(Height, y =>
        {
            for (var x = 0; x < Width; x++)
            {
                heights[y * Width + x] = Math.Min(3, terrain.Height(RealmPainting.InWorld(x, y, terrain.Size)) - Terrain.WaterLevel);
                washes[y * Width + x] = Palette.Mix(steppe, meadow, Lushness(x, y)).Lighter(Noise.Cloud(x * 0.02f, y * 0.02f, 3, 71) * 0.22f);
            }
        });
        MeasureSea();
    }

    /// <summary>Returns how green the land is, from 0 in the dry north and west to 1 in the rice lands of the south.</summary>
    public static float Lushness(float x, float y) =>
        Noise.Step(0.3f, 0.85f, (y / Height * 0.62f + Noise.Cloud(x * 0.006f, y * 0.006f, 3, 72) * 0.6f) * Noise.Step(100, 700, x));

    /// <summary>Returns whether a point is in the water, with no land within <paramref name="reach"/>.</summary>
    public bool IsWater(float x, float y, float reach) => At(offshore, x, y) > reach;

    public bool IsDry(float x, float y, float reach) =>
        At(heights, x - reach, y) > 1 && At(heights, x + reach, y) > 1 && At(heights, x, y - reach) > 1 && At(heights, x, y + reach) > 1;

    public SKBitmap Paint()
    {
        var pixels = new SKColor[Width * Height * Density * Density];
        Work.For(Height * Density, row =>
        {
            for (var column = 0; column < Width * Density; column++)
            {
                var weave = Noise.At(column / 6, row, 73) + Noise.At(column, row / 6, 74);
                pixels[row * Width * Density + column] = ColorAt((float)column / Density, (float)row / Density).Darker(weave * 0.022f);
            }
        });
        return new SKBitmap(new SKImageInfo(Width * Density, Height * Density, SKColorType.Rgba8888, SKAlphaType.Premul)) { Pixels = pixels };
    }

    private static float At(float[] field, float x, float y)
    {
        (x, y) = (Math.Clamp(x, 0, Width - 1.01f), Math.Clamp(y, 0, Height - 1.01f));
        var at = (int)y * Width + (int)x;
        var across = x % 1;
        return float.Lerp(float.Lerp(field[at], field[at + 1], across), float.Lerp(field[at + Width], field[at + Width + 1], across), y % 1);
    }

    private SKColor ColorAt(float x, float y)
    {
        var height = At(heights, x, y);
        var away = At(offshore, x, y);
        var land = washes[(int)y * Width + (int)x];
        if (height >= 2.9f) return land;
        var slope = MathF.Max(0.05f, float.Hypot(At(heights, x + 0.5f, y) - At(heights, x - 0.5f, y), At(heights, x, y + 0.5f) - At(heights, x, y - 0.5f)));
        var inland = height / slope;

        // Draw bright rings along the coast. They get fainter with the distance from the land.
        var water = Palette.Mix(shallows, deep, 1 - MathF.Exp(-away / 60));
        var ring = Noise.Step(0.8f, 1, MathF.Cos(MathF.Sqrt(away) * 7)) * Noise.Step(4, 6, away) * Noise.Step(34, 6, away);
        var color = Palette.Mix(water.Lighter(ring * 0.32f), land, Noise.Step(-0.3f, 0.3f, inland));
        return Palette.Mix(color, shore, Noise.Step(0.7f, 0.1f, MathF.Abs(inland)) * 0.7f);
    }

    /// <summary>Calculates the distance from each point of the map to the nearest land, and stores the distances in <see cref="offshore"/>.</summary>
    /// <remarks>Comparing each point with all land would be slow. Instead, each point looks at its neighbours and the land that is nearest to them.
    /// The method goes through the map twice: first from top to bottom, then from bottom to top. This way, it finds land in all directions.</remarks>
    private void MeasureSea()
    {
        var nearest = new SKPoint[offshore.Length];
        for (var i = 0; i < offshore.Length; i++)
            (nearest[i], offshore[i]) = heights[i] > 0 ? (new SKPoint(i % Width, i / Width), 0) : (new SKPoint(-Width, 0), Width);
        foreach (var way in (int[])[1, -1])
        {
            for (var i = way > 0 ? 0 : offshore.Length - 1; i >= 0 && i < offshore.Length; i += way)
            {
                foreach (var back in (ReadOnlySpan<int>)[1, Width - 1, Width, Width + 1])
                {
                    var other = i - back * way;
                    if (offshore[i] == 0 || other < 0 || other >= offshore.Length) continue;
                    var distance = SKPoint.Distance(nearest[other], new SKPoint(i % Width, i / Width));
                    if (distance < offshore[i])
                    {
                        nearest[i] = nearest[other];
                        offshore[i] = distance;
                    }
                }
            }
        }
    }
}
