/*
 * Paints landscape layers onto a canvas that the caller owns, so the order of the calls decides
 * what lies in front. Mountains does the most work: Ridge computes the skyline, the closed shape
 * is filled, Shades darkens the slopes, and the same skyline is stroked in gold last. Cloud merges
 * circles into one outline and lends its stroke paint to Curl for the spirals. Y grows downwards,
 * so a peak has a smaller Y than its foot.
 */
using SkiaSharp;

namespace Hufu.ContentBuilder.Paint;

/// <summary>Draws painted landscapes: rows of blue-green mountains in mist, a flat sun, and clouds with golden outlines.</summary>
public static class Scenery
{
    public static void Sky(SKCanvas canvas, SKRect box, SKColor top, SKColor bottom)
    {
        using var shader = SKShader.CreateLinearGradient(
            new SKPoint(0, box.Top), new SKPoint(0, box.Bottom), [top, bottom], SKShaderTileMode.Clamp);
        using var fill = new SKPaint { Shader = shader };
        canvas.DrawRect(box, fill);
    }

    /// <summary>Draws a row of mountains: blue at the top, then green and ochre, and fading into mist at the bottom.</summary>
    public static void Mountains(SKCanvas canvas, SKRect box, float foot, float height, float near, int seed)
    {
        var line = Ridge(box, foot, height, seed);
        // Ridge already overhangs the box by 20 on each side. The two foot points lie 40 outside,
        // so the slanted closing edges stay beyond the clip.
        using var path = Shapes.Polygon([new(box.Left - 40, foot + 4), .. line, new(box.Right + 40, foot + 4)]);
        using var crest = Shapes.Build(b => b.AddPoly(line, false));
        var top = path.Bounds.Top;
        // A near of 1 gives no haze, 0.5 gives 0.31 and 0 gives 0.62, so distant rows take on more
        // of the mist color.
        var haze = 0.62f * (1 - near);
        SKColor Hazed(SKColor color) => Palette.Mix(color, new SKColor(0xEF, 0xE3, 0xC6), haze);
        // The last stop has alpha 0, so the row dissolves at the foot into whatever was drawn
        // before. Clamp keeps the 4 units below the foot transparent too.
        using var shader = SKShader.CreateLinearGradient(
            new SKPoint(0, top), new SKPoint(0, foot),
            [
                Hazed(new SKColor(0x1F, 0x55, 0x8A)), Hazed(new SKColor(0x2F, 0x86, 0x94)),
                Hazed(new SKColor(0x6F, 0xB0, 0x8C)), Hazed(new SKColor(0xE0, 0xBE, 0x80)).WithAlpha(0),
            ],
            [0, 0.34f, 0.66f, 1], SKShaderTileMode.Clamp);
        using var fill = new SKPaint { IsAntialias = true, Shader = shader };
        canvas.Save();
        canvas.ClipRect(box);
        canvas.DrawPath(path, fill);
        using var rim = new SKPaint
        {
            IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 1 + near * 1.6f,
                Color = Palette.Gold.Fade(0.35f + 0.5f * near),
        };
        Shades(canvas, path, line, foot, seed);
        canvas.DrawPath(crest, rim);
        canvas.Restore();
    }

    /// <summary>Returns the outline of a row of steep mountains.</summary>
    private static SKPoint[] Ridge(SKRect box, float foot, float height, int seed)
    {
        const int steps = 90;
        var line = new SKPoint[steps + 1];
        for (var i = 0; i <= steps; i++)
        {
            var x = i / (float)steps;
            // Distance is measured in mountain heights, so a wider box gets more peaks instead of
            // broader ones. Height must not be zero. A box 900 wide with a height of 100 covers
            // 9.9 units.
            var along = x * box.Width / height * 1.1f;
            // Folding the noise at 0.5 turns smooth waves into sharp peaks: 0.5 gives 1, while
            // 0.25 and 0.75 both give 0.5.
            var crag = 1 - MathF.Abs(Noise.Smooth(along * 1.5f, 0, seed) * 2 - 1);
            var shoulder = Noise.Cloud(along * 5, 3, 2, seed + 5);
            // The weights add up to 1. With crag and shoulder at 0.5, rise is about 0.35 * 0.74 +
            // 0.13 = 0.39, or 78 above the foot for a height of 200.
            var rise = MathF.Pow(crag, 1.5f) * 0.74f + shoulder * 0.26f;
            line[i] = new SKPoint(box.Left - 20 + x * (box.Width + 40), foot - rise * height);
        }
        return line;
    }

    /// <summary>Draws the shaded side of each mountain: a darker wedge to the right of its peak.</summary>
    private static void Shades(SKCanvas canvas, SKPath mountain, SKPoint[] line, float foot, int seed)
    {
        canvas.Save();
        canvas.ClipPath(mountain, antialias: true);
        for (var i = 1; i < line.Length - 1; i++)
        {
            // Local peaks alone get a wedge. Equal neighbors pass the test, and the loop leaves
            // out both end points because they have one neighbor each.
            if (line[i].Y > line[i - 1].Y || line[i].Y > line[i + 1].Y)
                continue;
            var peak = line[i];
            var drop = foot - line[i].Y;
            var reach = drop * (0.5f + Noise.At(i, 2, seed) * 0.4f);
            using var wedge = Shapes.Polygon(
                peak, new(peak.X + drop * 0.10f, peak.Y + drop * 0.30f),
                    new(peak.X - drop * 0.04f, peak.Y + drop * 0.55f),
                new(peak.X + drop * 0.08f, peak.Y + drop * 0.95f), new(peak.X + reach, peak.Y + drop * 0.95f));
            using var shade = Paints.Down(new SKRect(0, peak.Y, 1, peak.Y + drop * 0.95f),
                new SKColor(0x0C, 0x2E, 0x58).Fade(0.34f), new SKColor(0x0C, 0x3E, 0x58).Fade(0));
            canvas.DrawPath(wedge, shade);
        }
        canvas.Restore();
    }

    public static void Sun(SKCanvas canvas, float x, float y, float radius, SKColor color)
    {
        // The glow starts to fade at 0.55 * 1.7 = 0.935 of the radius, just under the edge of the
        // disc, which is painted over it.
        using var glow = SKShader.CreateRadialGradient(
            new SKPoint(x, y), radius * 1.7f, [color.Fade(0.28f), color.Fade(0)], [0.55f, 1],
                SKShaderTileMode.Clamp);
        using var halo = new SKPaint { Shader = glow };
        canvas.DrawCircle(x, y, radius * 1.7f, halo);
        using var shader = SKShader.CreateLinearGradient(
            new SKPoint(x, y - radius), new SKPoint(x, y + radius), [color, color.Lighter(0.35f)],
                SKShaderTileMode.Clamp);
        using var disc = new SKPaint { IsAntialias = true, Shader = shader };
        canvas.DrawCircle(x, y, radius, disc);
    }

    /// <summary>Draws a cloud in the style of Chinese ornaments: stacked rolls with a flat base and an outline.</summary>
    public static void Cloud(SKCanvas canvas, float x, float y, float width, SKColor fill, SKColor line)
    {
        // Positions and radii are in tenths of the width, and y is the base. Each roll's center
        // height plus its radius is at most 0, for example -1.7 + 1.5 = -0.2, so no circle sinks
        // below the flat base.
        var unit = width / 10;
        (float X, float Y, float Radius)[] rolls = [(2, -1, 1), (3.7f, -1.7f, 1.5f), (5.7f, -1.3f, 1.3f),
            (7.5f, -0.9f, 0.9f)];
        using var parts = Shapes.Build(b =>
        {
            foreach (var roll in rolls)
                b.AddCircle(x + roll.X * unit, y + roll.Y * unit, roll.Radius * unit, SKPathDirection.Clockwise);
            b.AddRoundRect(new SKRect(x, y - unit * 0.8f, x + width, y), unit * 0.4f, unit * 0.4f,
                SKPathDirection.Clockwise);
        });
        // Without this union, the rim would also trace the hidden arcs where the rolls overlap.
        using var whole = parts.Simplify();
        using var body = new SKPaint { IsAntialias = true, Color = fill };
        using var rim = new SKPaint
            { IsAntialias = true, Style = SKPaintStyle.Stroke, Color = line,
            StrokeWidth = MathF.Max(1.4f, unit * 0.12f) };
        canvas.DrawPath(whole, body);
        canvas.DrawPath(whole, rim);
        foreach (var (cx, cy, r) in ((float, float, float)[])[(3.7f, -1.6f, 0.85f), (5.8f, -1.1f, 0.7f)])
            Curl(canvas, x + cx * unit, y + cy * unit, r * unit, rim);
    }

    /// <summary>
    /// Joins 41 points while the angle grows from 0.9 to 3.5 half turns and the distance shrinks to
    /// a fifth, which gives an inward spiral of 1.3 turns. The caller keeps ownership of the paint.
    /// </summary>
    private static void Curl(SKCanvas canvas, float x, float y, float radius, SKPaint paint)
    {
        using var path = Shapes.Build(b =>
        {
            for (var i = 0; i <= 40; i++)
            {
                var angle = MathF.PI * (0.9f + i / 40f * 2.6f);
                var reach = radius * (1 - i / 40f * 0.8f);
                var point = new SKPoint(x + MathF.Cos(angle) * reach, y + MathF.Sin(angle) * reach);
                if (i == 0)
                    b.MoveTo(point);
                else
                    b.LineTo(point);
            }
        });
        canvas.DrawPath(path, paint);
    }

    /// <summary>Draws a soft white band between two rows of mountains.</summary>
    public static void Mist(SKCanvas canvas, SKRect band, float strength)
    {
        // The blur grows with the band and spreads past its edges, so the oval shows no hard
        // border.
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, band.Height * 0.3f);
        using var paint = new SKPaint { MaskFilter = blur, Color = new SKColor(0xF7, 0xEE, 0xD8).Fade(strength) };
        canvas.DrawOval(band, paint);
    }
}
