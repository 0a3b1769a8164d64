using Hufu.ContentBuilder.Paint;
using SkiaSharp;

namespace Hufu.ContentBuilder.Kit;

/// <summary>The stretchable frames that all pages use.</summary>
public static class Frames
{
    /// <summary>Opaque black lacquer with a gold edge, for panels in front of the world and for the borders of windows.</summary>
    public static readonly Drawing Lacquer =
        Drawing.Patch(34, 20, (canvas, box) => LacquerBox(canvas, box, 14, 1, true));

    /// <summary>A simpler lacquer frame with a single gold line, for rows and small panels.</summary>
    public static readonly Drawing Plate =
        Drawing.Patch(20, 12, (canvas, box) => LacquerBox(canvas, box, 9, 0.94f, false));

    /// <summary>
    /// A dark field for lists, chat lines and text input. It is almost opaque, so that the light silk background of some pages doesn't shine through.
    /// </summary>
    public static readonly Drawing Well = Drawing.Patch(16, 2, (canvas, box) =>
    {
        using var shape = Shapes.Notched(box, 8);
        using var fill = Paints.Down(box, new SKColor(0x0C, 0x14, 0x18, 0xF4), new SKColor(0x16, 0x21, 0x27, 0xF0));
        using var edge = Paints.Line(Palette.Gold.Fade(0.4f), 1.4f);
        canvas.DrawPath(shape, fill);
        canvas.DrawPath(shape, edge);
    });

    /// <summary>A piece of silk, as in old paintings. It is the background of longer texts.</summary>
    public static readonly Drawing Silk = Drawing.Patch(30, 12, (canvas, box) =>
    {
        using var shape = Shapes.Notched(box, 12);
        using var shadow = Paints.Blur(Palette.Ink.Fade(0.35f), 5);
        using var fill = Paints.Down(box, Palette.Silk.Lighter(0.25f), Palette.Silk,
            Palette.SilkShade.Lighter(0.35f));
        using var edge = Paints.Line(Palette.SilkLine, 2);
        using var inner = Paints.Line(Palette.SilkLine.Fade(0.5f), 1.2f);
        using var second = Shapes.Notched(box.Inset(6), 12);
        canvas.DrawPath(shape, shadow);
        canvas.DrawPath(shape, fill);
        canvas.DrawPath(shape, edge);
        canvas.DrawPath(second, inner);
    });

    /// <summary>A row or an input field on a silk background.</summary>
    public static readonly Drawing SilkRow = Drawing.Patch(18, 2, (canvas, box) =>
    {
        using var shape = Shapes.Notched(box, 8);
        using var fill = Paints.Fill(new SKColor(0xFF, 0xFB, 0xF0, 0xB4));
        using var edge = Paints.Line(Palette.SilkLine.Fade(0.55f), 1.4f);
        canvas.DrawPath(shape, fill);
        canvas.DrawPath(shape, edge);
    });

    /// <summary>The frame of the selected item, with a warm glow and a bright gold edge.</summary>
    public static readonly Drawing Chosen = Drawing.Patch(24, 18, (canvas, box) =>
    {
        using var shape = Shapes.Notched(box, 11);
        using var glow = Paints.Blur(new SKColor(0xFF, 0xD2, 0x6A, 0xD0), 7);
        glow.Style = SKPaintStyle.Stroke;
        glow.StrokeWidth = 8;
        using var edge = Paints.Line(Palette.GoldLight, 4);
        canvas.DrawPath(shape, glow);
        canvas.DrawPath(shape, edge);
    });

    /// <summary>The red plaque on the upper edge of a window. It contains the window's title.</summary>
    public static readonly Drawing Plaque = new(160, 84, (canvas, box) =>
    {
        using var shape = Shapes.Notched(box, 14);
        using var shadow = Paints.Blur(Palette.Ink.Fade(0.5f), 5);
        canvas.Save();
        canvas.Translate(0, 4);
        canvas.DrawPath(shape, shadow);
        canvas.Restore();
        using var fill = Paints.Down(box, Palette.CinnabarLight, Palette.Cinnabar, Palette.CinnabarDark);
        canvas.DrawPath(shape, fill);
        GoldEdge(canvas, shape, box, 3);
        using var inner = Shapes.Notched(box.Inset(7), 14);
        using var line = Paints.Line(Palette.Gold.Fade(0.5f), 1.2f);
        canvas.DrawPath(inner, line);
    }) { Border = new Border(30), Bleed = 14 };

    /// <summary>Draws a tab that sits on the upper edge of a panel.</summary>
    public static Drawing Tab(bool chosen) => new(96, 60, (canvas, box) =>
    {
        using var shape = Shapes.Notched(box, 9);
        using var fill = chosen
            ? Paints.Down(box, Palette.GoldLight, Palette.Gold, new SKColor(0xB9, 0x85, 0x3C))
            : Paints.Down(box, Palette.LacquerHigh.Fade(0.94f), Palette.Lacquer.Fade(0.94f));
        canvas.DrawPath(shape, fill);
        GoldEdge(canvas, shape, box, chosen ? 2.6f : 1.8f);
    }) { Border = new Border(18), Bleed = 4 };

    /// <summary>Returns a frame as it looks while the mouse pointer is over it: brighter and with a shining edge.</summary>
    public static Drawing Lit(Drawing frame, float notch) => frame with
    {
        Paint = (canvas, box) =>
        {
            frame.Paint(canvas, box);
            using var shape = Shapes.Notched(box, notch);
            using var light = Paints.Fill(new SKColor(0xFF, 0xE2, 0x9C, 0x2C));
            using var edge = Paints.Line(Palette.GoldLight, 2);
            canvas.DrawPath(shape, light);
            canvas.DrawPath(shape, edge);
        },
    };

    private static void LacquerBox(SKCanvas canvas, SKRect box, float notch, float alpha, bool inlay)
    {
        using var shape = Shapes.Notched(box, notch);
        using var shadow = Paints.Blur(Palette.Ink.Fade(0.5f), inlay ? 8 : 4);
        canvas.Save();
        canvas.ClipPath(shape, SKClipOperation.Difference, true);
        canvas.Translate(0, inlay ? 5 : 3);
        canvas.DrawPath(shape, shadow);
        canvas.Restore();

        using var fill = Paints.Down(box,
            Palette.LacquerHigh.Fade(alpha), Palette.Lacquer.Fade(alpha), Palette.LacquerLow.Fade(alpha));
        canvas.DrawPath(shape, fill);
        GoldEdge(canvas, shape, box, inlay ? 3 : 2);
        if (!inlay)
            return;
        using var second = Shapes.Notched(box.Inset(7), notch);
        using var line = Paints.Line(Palette.Gold.Fade(0.42f), 1.2f);
        canvas.DrawPath(second, line);
    }

    /// <summary>Draws a gold edge with a thin dark line on each side.</summary>
    public static void GoldEdge(SKCanvas canvas, SKPath shape, SKRect box, float width)
    {
        using var ink = Paints.Line(Palette.Ink.Fade(0.85f), width + 2.4f);
        using var gold = Paints.Down(box, Palette.GoldLight, Palette.Gold, Palette.GoldDark);
        gold.Style = SKPaintStyle.Stroke;
        gold.StrokeWidth = width;
        canvas.DrawPath(shape, ink);
        canvas.DrawPath(shape, gold);
    }
}
