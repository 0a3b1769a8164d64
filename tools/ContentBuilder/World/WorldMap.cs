using System.Numerics;
using Hufu.ContentBuilder.Paint;
using SkiaSharp;

namespace Hufu.ContentBuilder.World;

/// <summary>Draws maps of the world for pages. They all show the same square area from above, with north at the top.</summary>
public static class WorldMap
{
    private const int AreaSide = 1040;
    private const float WildStrip = 48;

    /// <summary>Width of the area along the edges of the map in which colors fade out, in pixels.</summary>
    private const int LandFade = 90;

    /// <summary>
    /// Returns a map that shows which city each pixel belongs to. The red channel of the pixel contains the city's id. Pixels without a city are
    /// transparent.
    /// </summary>
    public static SKBitmap Areas(byte[] owners) =>
        Paint([.. owners.Select((city, i) => IsWild(i % AreaSide, i / AreaSide) ? (byte)0 : city)], city => new SKColor((byte)city, 0, 0));

    /// <summary>Draws the land of the given cities. The picture is cropped to this land.</summary>
    public static SKBitmap Region(byte[] owners, IReadOnlySet<int> cities, SKColor color, bool chosen)
    {
        using var picture = Land(owners, cities, color, chosen);
        var frame = FrameOf(InsideOf(owners, cities));
        var cut = new SKBitmap();
        picture.ExtractSubset(cut, frame);
        return cut.Copy();
    }

    /// <summary>
    /// Returns a map on which the land of the given cities has a color. The color is stronger along the border. Everything else is transparent.
    /// </summary>
    /// <param name="chosen">Whether the land is shown as selected, with a wider, golden border.</param>
    public static SKBitmap Land(byte[] owners, IReadOnlySet<int> cities, SKColor color, bool chosen)
    {
        using var land = Shape(InsideOf(owners, cities), color, chosen);
        var picture = new SKBitmap(land.Info);
        using var canvas = new SKCanvas(picture);
        using var inner = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(16, 16), BlendMode = SKBlendMode.DstOut };
        using var wash = new SKPaint { Color = SKColors.White.WithAlpha(0x78) };
        canvas.DrawBitmap(land, 0, 0, SKSamplingOptions.Default);
        canvas.DrawBitmap(land, 0, 0, SKSamplingOptions.Default, inner);
        canvas.DrawBitmap(land, 0, 0, SKSamplingOptions.Default, wash);
        FadeTowards(canvas, new SKPoint(0, 0), new SKPoint(LandFade, 0));
        FadeTowards(canvas, new SKPoint(0, 0), new SKPoint(0, LandFade));
        FadeTowards(canvas, new SKPoint(0, land.Height), new SKPoint(0, land.Height - LandFade));
        return picture;
    }

    private static void FadeTowards(SKCanvas canvas, SKPoint edge, SKPoint full)
    {
        using var shader = SKShader.CreateLinearGradient(edge, full, [SKColors.Transparent, SKColors.White], SKShaderTileMode.Clamp);
        using var fade = new SKPaint { Shader = shader, BlendMode = SKBlendMode.DstIn };
        canvas.DrawPaint(fade);
    }

    /// <summary>Draws an area in a single color with an outline.</summary>
    /// <param name="inside">Whether each pixel of the map belongs to the area.</param>
    private static SKBitmap Shape(bool[] inside, SKColor color, bool chosen)
    {
        var width = chosen ? 5 : 3;
        var around = Widen(Widen(inside, width, 1), width, AreaSide);
        var shown = chosen ? color.Lighter(0.25f) : color;
        var rim = chosen ? Palette.GoldLight : Palette.Ink;
        var pixels = new SKColor[inside.Length];
        for (var i = 0; i < pixels.Length; i++)
        {
            pixels[i] = around[i] ? rim : SKColors.Transparent;
            if (inside[i])
                pixels[i] = shown;
        }

        var picture = Empty(AreaSide);
        picture.Pixels = pixels;
        return picture;
    }

    private static bool[] InsideOf(byte[] owners, IReadOnlySet<int> cities) => Array.ConvertAll(owners, city => cities.Contains(city));

    /// <summary>Returns the rectangle around an area of the map. The rectangle has a margin for the outline that is drawn around the area.</summary>
    private static SKRectI FrameOf(bool[] shape)
    {
        const int Margin = 6;
        var places = Enumerable.Range(0, shape.Length).Where(i => shape[i]).ToList();
        var frame = new SKRectI(places.Min(i => i % AreaSide), places[0] / AreaSide, places.Max(i => i % AreaSide) + 1, places[^1] / AreaSide + 1);
        frame.Inflate(Margin, Margin);
        frame.Intersect(new SKRectI(0, 0, AreaSide, AreaSide));
        return frame;
    }

    /// <summary>
    /// Returns whether a point is in the wild strip along the edge of the world, which belongs to no city. The width of the strip varies, so that the
    /// countries beside it don't end in a straight line.
    /// </summary>
    private static bool IsWild(int x, int y)
    {
        var inside = new Vector2(Math.Min(x / 1.8f, WildStrip), Math.Min(Math.Min(y, AreaSide - y), WildStrip));
        return Vector2.Distance(inside, new Vector2(WildStrip)) > WildStrip * (Noise.Cloud(x * 0.011f, y * 0.011f, 3, 81) * 1.1f + 0.05f);
    }

    /// <summary>Makes an area of the map wider or taller.</summary>
    /// <param name="by">Number of pixels to add on each of the two sides: left and right, or top and bottom.</param>
    /// <param name="step">Distance in the array between a pixel and its neighbour: 1 to make the area wider, or <see cref="AreaSide"/> (the length of
    /// a row) to make the area taller.</param>
    private static bool[] Widen(bool[] shape, int by, int step)
    {
        var wide = new bool[shape.Length];
        for (var i = 0; i < shape.Length; i++)
        {
            if (!shape[i]) continue;
            var place = step == 1 ? i % AreaSide : i / AreaSide;
            for (var k = Math.Max(-by, -place); k <= Math.Min(by, AreaSide - 1 - place); k++) wide[i + k * step] = true;
        }
        return wide;
    }

    /// <summary>Returns the id of the city that each pixel of the map belongs to.</summary>
    public static byte[] Owners(WorldLayout layout)
    {
        var step = layout.Size / AreaSide;
        var points = layout.BorderPoints.ToDictionary(point => point.Id, point => new Vector2(point.X, point.Z));
        var lines = layout.Borders.Select(border => (border.Left, border.Right,
            Line: (Vector2[])[points[border.Start], .. Curve.Points(border.Nodes), points[border.End]])).ToArray();
        var owners = new byte[AreaSide * AreaSide];
        foreach (var city in lines.SelectMany(line => new[] { line.Left, line.Right }).Where(city => city > 0).Distinct())
        {
            var own = lines.Where(line => line.Left == city || line.Right == city).Select(line => line.Line).ToArray();
            for (var y = 0; y < AreaSide; y++)
            {
                var z = (AreaSide - y - 0.5f) * step;
                var crossings = own.SelectMany(line => Crossings(line, z)).Order().ToArray();
                for (var i = 1; i < crossings.Length; i += 2)
                {
                    var from = Math.Clamp((int)MathF.Round(crossings[i - 1] / step), 0, AreaSide);
                    var to = Math.Clamp((int)MathF.Round(crossings[i] / step), 0, AreaSide);
                    owners.AsSpan(y * AreaSide + from, to - from).Fill((byte)city);
                }
            }
        }
        return owners;
    }

    private static IEnumerable<float> Crossings(Vector2[] line, float z)
    {
        for (var i = 1; i < line.Length; i++)
        {
            var a = line[i - 1];
            var b = line[i];
            if (a.Y > z != b.Y > z) yield return a.X + (z - a.Y) / (b.Y - a.Y) * (b.X - a.X);
        }
    }

    private static SKBitmap Paint(byte[] owners, Func<int, SKColor> color)
    {
        var colors = Enumerable.Range(0, 256).Select(city => city == 0 ? SKColors.Transparent : color(city)).ToArray();
        var picture = Empty(AreaSide);
        picture.Pixels = Array.ConvertAll(owners, city => colors[city]);
        return picture;
    }

    private static SKBitmap Empty(int side)
    {
        var picture = new SKBitmap(new SKImageInfo(side, side, SKColorType.Rgba8888, SKAlphaType.Premul));
        picture.Erase(SKColors.Transparent);
        return picture;
    }
}
