using Hufu.ContentBuilder.Paint;
using SkiaSharp;

namespace Hufu.ContentBuilder.Kit;

/// <summary>Small symbols of the interface, such as red dots, stars, seals, progress bars and separators.</summary>
public static class Marks
{
    /// <summary>Draws the red dot that marks something new.</summary>
    /// <param name="number">Whether the game writes a number on the dot. The dot is then larger, and can be stretched horizontally.</param>
    public static Drawing RedPoint(bool number)
    {
        var radius = number ? 15f : 10f;
        return new Drawing(radius * 2 + (number ? 4 : 0), radius * 2, (canvas, box) =>
        {
            using var shape = Shapes.Round(box, radius);
            using var ring = Paints.Line(SKColors.White, 5);
            using var fill = Paints.Down(box, new SKColor(0xFF, 0x6A, 0x4A), new SKColor(0xDD, 0x2A, 0x1C));
            canvas.DrawPath(shape, ring);
            canvas.DrawPath(shape, fill);
        }) { Bleed = 4, Border = number ? new Border(radius, 0, radius, 0) : default };
    }

    /// <summary>
    /// Draws a small golden dot for news that isn't urgent. Its picture is as large as that of the red dot, so that both have the same centre.
    /// </summary>
    public static Drawing QuietPoint() => new(20, 20, static (canvas, box) =>
    {
        const float radius = 6;
        using var ring = Paints.Line(Palette.Ink, 4);
        using var fill = Paints.Fill(Palette.GoldLight);
        canvas.DrawCircle(box.MidX, box.MidY, radius, ring);
        canvas.DrawCircle(box.MidX, box.MidY, radius, fill);
    }) { Bleed = 4 };

    public static Drawing Star(float size, bool filled) => new(size, size, (canvas, box) =>
    {
        using var star = Shapes.Star(box.MidX, box.MidY + size * 0.02f, size * 0.45f);
        using var ink = Paints.Line(Palette.Ink, size * 0.16f);
        canvas.DrawPath(star, ink);
        using var fill = filled
            ? Paints.Down(box, new SKColor(0xFF, 0xF2, 0xB4), new SKColor(0xF4, 0xA8, 0x2C))
            : Paints.Fill(new SKColor(0x45, 0x50, 0x55));
        canvas.DrawPath(star, fill);
    }) { Bleed = 2 };

    /// <summary>Draws a carved seal: light characters on a colored field with worn edges.</summary>
    public static Drawing Seal(string text, float size, SKColor color) => new(size, size * text.Length, (canvas, box) =>
    {
        using var worn = SKPathEffect.CreateDiscrete(size * 0.10f, size * 0.022f, 7);
        using var shape = Shapes.Round(box, size * 0.12f);
        using var edge = Paints.Line(Palette.Ink.Fade(0.7f), 3);
        using var fill = Paints.Down(box, color.Lighter(0.14f), color);
        fill.PathEffect = worn;
        canvas.DrawPath(shape, edge);
        canvas.DrawPath(shape, fill);
        using var line = Paints.Line(Palette.Silk.Fade(0.75f), size * 0.035f);
        using var inner = Shapes.Round(box.Inset(size * 0.09f), size * 0.07f);
        canvas.DrawPath(inner, line);
        var letter = new Style(Font.Title, size * 0.66f, Palette.Silk);
        Letters.Column(canvas, text, box.MidX, box.MidY - size * 0.34f * text.Length, letter, 1);
    }) { Bleed = 3 };

    /// <summary>Draws the dark groove behind the fill of a progress bar.</summary>
    public static Drawing BarTrack(float height) => new(36, height, (canvas, box) =>
    {
        var radius = MathF.Min(4, box.Height / 3);
        using var track = Shapes.Round(box, radius);
        using var ink = Paints.Line(Palette.Ink, 4);
        using var ground = Paints.Down(box, new SKColor(0x0A, 0x10, 0x13), new SKColor(0x26, 0x33, 0x39));
        canvas.DrawPath(track, ink);
        canvas.DrawPath(track, ground);
        using var edge = Paints.Line(Palette.Gold.Fade(0.75f), 1.4f);
        using var rim = Shapes.Round(box.Inset(-1.4f), radius + 1);
        canvas.DrawPath(rim, edge);
    }) { Bleed = 4, Border = new Border(8, height * 0.4f, 8, height * 0.4f) };

    public static Drawing BarFill(float height, SKColor color) => new(24, height, (canvas, box) =>
    {
        using var part = Shapes.Round(box, MathF.Min(4, box.Height / 3));
        using var fill = Paints.Down(box, color.Lighter(0.45f), color, color.Darker(0.2f));
        canvas.DrawPath(part, fill);
    }) { Border = new Border(6, 0, 6, 0) };

    /// <summary>Draws a line that gets thinner towards both ends, with a small diamond in the middle.</summary>
    public static Drawing Rule(float width, SKColor color) => new(width, 12, (canvas, box) =>
    {
        var band = Paints.Box(box.MidX, box.MidY, width, 2);
        using var line = Paints.Across(band, color.Fade(0), color, color, color.Fade(0));
        canvas.DrawRect(band, line);
        using var fill = Paints.Fill(color);
        using var mark = Shapes.Star(box.MidX, box.MidY, 6, 4, 0.6f);
        canvas.DrawPath(mark, fill);
    });

    /// <summary>Draws a small tick or cross that shows whether a condition is met.</summary>
    public static Drawing Check(bool met, float size) => new(size, size, (canvas, box) =>
    {
        var x = box.MidX;
        var y = box.MidY;
        var reach = size * 0.36f;
        using var path = Shapes.Build(b =>
        {
            if (met)
            {
                b.AddPoly([new(x - reach, y), new(x - reach * 0.25f, y + reach * 0.75f),
                    new(x + reach * 1.1f, y - reach * 0.8f)], false);
                return;
            }
            b.AddPoly([new(x - reach * 0.8f, y - reach * 0.8f), new(x + reach * 0.8f, y + reach * 0.8f)], false);
            b.AddPoly([new(x + reach * 0.8f, y - reach * 0.8f), new(x - reach * 0.8f, y + reach * 0.8f)], false);
        });
        using var ink = Paints.Line(Palette.Ink, size * 0.28f);
        using var stroke = Paints.Line(met ? Palette.Good : Palette.Bad, size * 0.16f);
        canvas.DrawPath(path, ink);
        canvas.DrawPath(path, stroke);
    }) { Bleed = 2 };

    /// <summary>Draws an arrow to the right, for example between the current and the next value.</summary>
    public static Drawing Pointer(float size, SKColor color) => new(size, size, (canvas, box) =>
    {
        var x = box.MidX;
        var y = box.MidY;
        var part = size / 20;
        using var shape = Shapes.Polygon(new(x - 8 * part, y - 3 * part), new(x, y - 3 * part), new(x, y - 7.5f * part),
            new(x + 8 * part, y), new(x, y + 7.5f * part), new(x, y + 3 * part), new(x - 8 * part, y + 3 * part));
        using var ink = Paints.Line(Palette.Ink, size * 0.12f);
        using var fill = Paints.Down(box, color.Lighter(0.4f), color);
        canvas.DrawPath(shape, ink);
        canvas.DrawPath(shape, fill);
    }) { Bleed = 2 };

    /// <summary>Draws the chevron on the handle of a drawer. It points right, the direction in which the drawer closes.</summary>
    public static Drawing Chevron(float size, SKColor color) =>
        new(size, size, (canvas, box) => DrawChevron(canvas, box, size, direction: 1, color)) { Bleed = 2 };

    /// <summary>Draws a chevron in the middle of a box. It points left if the direction is negative. Its height is 0.8 times the size.</summary>
    internal static void DrawChevron(SKCanvas canvas, SKRect box, float size, int direction, SKColor color)
    {
        var (x, y) = (box.MidX, box.MidY);
        using var chevron = Shapes.Build(b => b.AddPoly(
        [
            new(x - direction * size * 0.16f, y - size * 0.4f), new(x + direction * size * 0.24f, y),
            new(x - direction * size * 0.16f, y + size * 0.4f),
        ], false));
        using var ink = Paints.Line(Palette.Ink, size * 0.36f);
        using var fill = Paints.Line(color, size * 0.2f);
        canvas.DrawPath(chevron, ink);
        canvas.DrawPath(chevron, fill);
    }

    /// <summary>Draws a round lacquer plate with an icon and a gold ring, for example for a soldier type.</summary>
    public static Drawing Medal(string icon, float size, SKColor color, SKColor ring) => new(size, size, (canvas, box) =>
    {
        using var ground = Paints.Fill(Palette.Lacquer.Fade(0.94f));
        using var edge = Paints.Line(ring, size * 0.055f);
        canvas.DrawCircle(box.MidX, box.MidY, size * 0.46f, ground);
        canvas.DrawCircle(box.MidX, box.MidY, size * 0.46f, edge);
        Icons.Flat(canvas, icon, Paints.Box(box.MidX, box.MidY, size * 0.64f, size * 0.64f), color);
    }) { Bleed = 1 };

    /// <summary>Draws the ribbon behind a short text on a card. Its left end has a notch.</summary>
    public static Drawing Ribbon(SKColor color) => new(72, 32, (canvas, box) =>
    {
        using var shape = Shapes.Polygon(
            new(box.Left, box.Top), new(box.Right, box.Top), new(box.Right, box.Bottom),
            new(box.Left, box.Bottom), new(box.Left + 10, box.MidY));
        using var fill = Paints.Down(box, color.Lighter(0.12f), color);
        using var edge = Paints.Line(Palette.Ink, 3);
        canvas.DrawPath(shape, edge);
        canvas.DrawPath(shape, fill);
    }) { Border = new Border(24, 0, 8, 0), Bleed = 2 };

    /// <summary>Draws a drifting cloud with golden curls.</summary>
    public static Drawing Cloud(float width) => new(width, width * 0.34f, (canvas, box) =>
        Scenery.Cloud(canvas, box.Left, box.Bottom, width, Palette.Silk, Palette.Gold)) { Bleed = 3 };

    /// <summary>
    /// Draws several overlapping clouds as one picture. As separate pictures, they would show through each other while they fade out.
    /// </summary>
    public static Drawing Clouds(float width) => new(width, width * 0.2f, (canvas, box) =>
    {
        (float X, float Lift, float Width)[] clouds = [(0, 0.016f, 0.53f), (0.436f, 0.018f, 0.564f), (0.23f, 0, 0.51f)];
        foreach (var (x, lift, size) in clouds)
            Scenery.Cloud(canvas, box.Left + x * width, box.Bottom - lift * width, size * width, Palette.Silk, Palette.Gold);
    }) { Bleed = 3 };

    /// <summary>Draws a hanging flag whose lower end has a V-shaped notch.</summary>
    public static Drawing Pennant(float width, float height, SKColor color) =>
        Cloth(width, height, color, box => Shapes.Pennant(box, width * 0.3f));

    /// <summary>Draws one end of the ribbon that hangs behind a window's title.</summary>
    public static Drawing Tail(float width, float height, SKColor color) =>
        Cloth(width, height, color, box => Shapes.Tail(box, width * 0.3f, height * 0.42f));

    private static Drawing Cloth(float width, float height, SKColor color, Func<SKRect, SKPath> cut) => new(width, height, (canvas, box) =>
    {
        using var shape = cut(box);
        using var fill = Paints.Down(box, color.Lighter(0.2f), color, color.Darker(0.3f));
        canvas.DrawPath(shape, fill);
        Frames.GoldEdge(canvas, shape, box, 2);
    }) { Bleed = 4 };

    /// <summary>Draws the splash screen: the name of the game on a dark background with a golden glow.</summary>
    public static Drawing Splash() => new(960, 540, (canvas, box) =>
    {
        using var ground = Paints.Down(box, new SKColor(0x1B, 0x27, 0x2D), new SKColor(0x0E, 0x15, 0x19));
        canvas.DrawRect(box, ground);
        Glow(540, Palette.Gold.Fade(0.26f)).Paint(canvas, Paints.Box(box.MidX, box.MidY, 540, 540));
        Word("虎", 190, new SKColor(0xE6, 0xA8, 0x48)).Paint(canvas, Paints.Box(box.MidX - 84, box.MidY - 20, 190, 209));
        Word("符", 190, new SKColor(0xE6, 0xA8, 0x48)).Paint(canvas, Paints.Box(box.MidX + 84, box.MidY, 190, 209));
        Seal("三国", 30, Palette.Cinnabar).Paint(canvas, Paints.Box(box.MidX + 190, box.MidY - 70, 30, 60));
        Letters.Write(canvas, "H U F U", box.MidX, box.MidY + 146, new Style(Font.Title, 34, Palette.Gold), Align.Center);
    });

    /// <summary>Draws a short word or number in large letters with a dark outline.</summary>
    public static Drawing Word(string text, float size, SKColor color)
    {
        var style = new Style(text.Any(c => c >= 0x2E80) ? Font.Brush : Font.Title, size, color.Lighter(0.5f))
        {
            Foot = color, Outline = size * 0.07f,
        };
        return new Drawing(MathF.Ceiling(Letters.Width(text, style)), MathF.Ceiling(size * 1.1f), (canvas, box) =>
            Letters.Write(canvas, text, box.MidX, box.MidY, style, Align.Center)) { Bleed = MathF.Ceiling(size * 0.1f) };
    }

    /// <summary>Draws a soft glow for the background of rewards and rare items.</summary>
    public static Drawing Glow(float size, SKColor color) => new(size, size, (canvas, box) =>
    {
        using var shader = SKShader.CreateRadialGradient(new SKPoint(box.MidX, box.MidY), size / 2,
            [color, color.Fade(0.35f), color.Fade(0)], [0, 0.5f, 1], SKShaderTileMode.Clamp);
        using var fill = new SKPaint { Shader = shader };
        canvas.DrawRect(box, fill);
    });

    /// <summary>Draws a white star with four points, for sparks.</summary>
    public static Drawing Glint(float size) => new(size, size, (canvas, box) =>
    {
        using var star = Shapes.Star(box.MidX, box.MidY, size * 0.48f, 4, 0.16f);
        using var soft = Paints.Blur(SKColors.White.Fade(0.7f), size * 0.05f);
        using var core = Paints.Fill(SKColors.White);
        canvas.DrawPath(star, soft);
        canvas.DrawPath(star, core);
    });

    /// <summary>Draws a white cloud of smoke or dust.</summary>
    public static Drawing Puff(float size) => new(size, size, (canvas, box) =>
    {
        for (var i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var away = size * 0.2f * Noise.At(i, 1, 3);
            using var part = Paints.Blur(SKColors.White.Fade(0.3f), size * 0.06f);
            canvas.DrawCircle(box.MidX + cos * away, box.MidY + sin * away, size * (0.13f + Noise.At(i, 2, 3) * 0.1f), part);
        }
    });

    /// <summary>Draws a white ring that fades inwards, for shock waves and sound.</summary>
    public static Drawing Wave(float size) => new(size, size, (canvas, box) =>
    {
        using var shader = SKShader.CreateRadialGradient(new SKPoint(box.MidX, box.MidY), size / 2,
            [SKColors.White.Fade(0), SKColors.White.Fade(0.15f), SKColors.White, SKColors.White.Fade(0)], [0.4f, 0.7f, 0.9f, 1],
            SKShaderTileMode.Clamp);
        using var fill = new SKPaint { Shader = shader };
        canvas.DrawRect(box, fill);
    });

    /// <summary>Draws the white trail of a swinging blade.</summary>
    public static Drawing Slash(float size) => new(size, size, (canvas, box) =>
    {
        using var trace = SKPath.ParseSvgPathData("M4,70 C20,24 60,4 96,22 C64,18 34,38 4,70 Z");
        canvas.Save();
        canvas.Translate(box.Left, box.Top);
        canvas.Scale(size / 100);
        using var soft = Paints.Blur(SKColors.White.Fade(0.6f), 3);
        using var core = Paints.Fill(SKColors.White);
        canvas.DrawPath(trace, soft);
        canvas.DrawPath(trace, core);
        canvas.Restore();
    });

    /// <summary>Draws the rays that rotate behind a reward.</summary>
    public static Drawing Rays(float size, SKColor color) => new(size, size, (canvas, box) =>
    {
        using var shader = SKShader.CreateRadialGradient(new SKPoint(box.MidX, box.MidY), size / 2,
            [color.Fade(0.9f), color.Fade(0)], SKShaderTileMode.Clamp);
        using var fill = new SKPaint { IsAntialias = true, Shader = shader };
        const int rays = 14;
        for (var i = 0; i < rays; i++)
        {
            var (from, to) = ((i - 0.22f) * MathF.Tau / rays, (i + 0.22f) * MathF.Tau / rays);
            using var ray = Shapes.Polygon(new SKPoint(box.MidX, box.MidY),
                new(box.MidX + MathF.Cos(from) * size / 2, box.MidY + MathF.Sin(from) * size / 2),
                new(box.MidX + MathF.Cos(to) * size / 2, box.MidY + MathF.Sin(to) * size / 2));
            canvas.DrawPath(ray, fill);
        }
    });

    /// <summary>Draws a dark gradient for the upper or lower edge of a painting. It keeps texts in front of the painting readable.</summary>
    /// <param name="foot">Whether the gradient is for the lower edge.</param>
    public static Drawing Veil(bool foot) => new(16, 64, (canvas, box) =>
    {
        var dark = Palette.LacquerLow;
        using var fill = foot
            ? Paints.Down(box, dark.Fade(0), dark.Fade(0.86f), dark.Fade(0.97f))
            : Paints.Down(box, dark.Fade(0.5f), dark.Fade(0));
        canvas.DrawRect(box, fill);
    });

    /// <summary>Draws distant mountains for the lower edge of a page with a silk background. They are only slightly darker than the silk.</summary>
    public static Drawing Hills(float width, float height) => new(width, height, (canvas, box) =>
    {
        using var filter = SKColorFilter.CreateBlendMode(Palette.SilkLine.Fade(0.22f), SKBlendMode.SrcIn);
        using var wash = new SKPaint { ColorFilter = filter };
        foreach (var (size, seed) in ((float, int)[])[(1, 8), (0.6f, 21)])
        {
            canvas.SaveLayer(wash);
            Scenery.Mountains(canvas, box, box.Bottom, height * size, 1, seed);
            canvas.Restore();
        }
    });

    /// <summary>Draws a plain white picture. Widgets tint it to show an area in a single color.</summary>
    public static Drawing White() => new(8, 8, (canvas, box) => canvas.Clear(SKColors.White));

    /// <summary>Draws a soft oval shadow for the ground below an object.</summary>
    public static Drawing Shadow(float width, float height) => new(width, height, (canvas, box) =>
    {
        using var blur = Paints.Blur(Palette.Ink.Fade(0.6f), height * 0.1f);
        canvas.DrawOval(box.Inset(height * 0.16f), blur);
    });
}
