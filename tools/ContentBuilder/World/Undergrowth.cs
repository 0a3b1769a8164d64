using System.Numerics;
using Hufu.ContentBuilder.Build;
using Hufu.ContentBuilder.Paint;
using SkiaSharp;

namespace Hufu.ContentBuilder.World;

/// <summary>
/// Adds small plants, which the game only shows from close up. Creates a picture of each plant, and a map of the places where they grow. Each color
/// channel of the map belongs to one plant.
/// </summary>
public static class Undergrowth
{
    private const int MapSide = 500;
    private const int PictureSide = 64;

    private static readonly SKColor leaf = new(0x54, 0x8C, 0x48);

    public static void Add(Package package, Terrain terrain)
    {
        SKColor[] petals = [Palette.Silk, new(0xF2, 0xC8, 0x48), new(0xEE, 0x9C, 0xA8)];
        package.Add("Detail/Map.rgba", Map(terrain));
        Plant(package, "Grass", 9, leaf, null);
        Plant(package, "Flowers", 6, leaf, (canvas, tip, i) => canvas.DrawCircle(tip, 6, Paints.Fill(petals[i % petals.Length])));
        Plant(package, "Reeds", 6, new(0x7C, 0x9C, 0x58), (canvas, tip, _) => canvas.DrawOval(tip.X, tip.Y + 3, 4, 8, Paints.Fill(new SKColor(0xEA, 0xDA, 0xAC))));
        Plant(package, "Straw", 8, new(0xB4, 0x90, 0x4C), null);
    }

    /// <summary>
    /// Returns an .rgba picture that shows how densely the plants grow at each point. The first channel is for grass, the second for flowers, the
    /// third for reeds and the fourth for straw. Unlike in other .rgba pictures, the fourth channel isn't an opacity.
    /// </summary>
    private static byte[] Map(Terrain terrain)
    {
        const int head = 8;
        var file = new byte[head + MapSide * MapSide * 4];
        BitConverter.TryWriteBytes(file, MapSide);
        BitConverter.TryWriteBytes(file.AsSpan(4), MapSide);
        Work.For(MapSide, row =>
        {
            for (var column = 0; column < MapSide; column++)
            {
                var thick = ThicknessAt(terrain, new Vector2(column + 0.5f, MapSide - row - 0.5f) * terrain.Size / MapSide);
                for (var channel = 0; channel < 4; channel++) file[head + (row * MapSide + column) * 4 + channel] = (byte)(thick[channel] * 255);
            }
        });
        return file;
    }

    /// <summary>Returns how densely grass, flowers, reeds and straw grow at a point, each from 0 to 1.</summary>
    private static Vector4 ThicknessAt(Terrain terrain, Vector2 at)
    {
        if (!terrain.IsFree(at, 4) || terrain.Peaks.At(at).Share > 0.1f) return default;
        float Patches(int seed, float from) => Noise.Step(from, from + 0.3f, Noise.Smooth(at.X * 0.045f, at.Y * 0.045f, seed));

        var shore = terrain.Shore(at);
        if (shore < 10) return new Vector4(0, 0, shore > -1 ? Patches(91, 0.2f) : 0, 0);
        var dry = terrain.Dryness(at);
        return new Vector4(Patches(92, 0.38f) * (1 - dry * 0.6f), Patches(93, 0.62f) * (1 - dry * 0.6f), 0, Patches(94, 0.58f) * MathF.Min(1, dry * 2));
    }

    /// <summary>Adds the picture of a plant, which consists of several blades.</summary>
    /// <param name="head">Draws something at the tip of each blade, for example a flower. Null for nothing.</param>
    private static void Plant(Package package, string name, int blades, SKColor color, Action<SKCanvas, SKPoint, int>? head)
    {
        using var picture = new SKBitmap(PictureSide, PictureSide);
        using var canvas = new SKCanvas(picture);
        canvas.Clear();
        for (var i = 0; i < blades; i++)
        {
            var side = 2f * i / (blades - 1) - 1;
            var foot = 32 + side * 10;
            var tip = new SKPoint(32 + side * 24, 8 + side * side * 16 + Noise.At(i, blades, 95) * 16);
            canvas.DrawPath(Shapes.Polygon(new(foot - 4.5f, PictureSide), tip, new(foot + 4.5f, PictureSide)), Paints.Fill(i % 2 == 0 ? color.Darker(0.15f) : color.Lighter(0.12f)));
            head?.Invoke(canvas, tip, i);
        }
        package.Add($"Detail/{name}", picture);
    }
}
