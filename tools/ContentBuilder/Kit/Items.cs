using Hufu.ContentBuilder.Paint;
using SkiaSharp;

namespace Hufu.ContentBuilder.Kit;

/// <summary>Grounds and edges of the boxes that hold things and people. Their colour tells the rank.</summary>
public static class Items
{
    private const float Size = 112;
    private const float Notch = 10;

    public static Drawing Ground(SKColor color) => new(Size, Size, (canvas, box) =>
    {
        using var shape = Shapes.Notched(box, Notch);
        using var light = SKShader.CreateRadialGradient(
            new SKPoint(box.MidX, box.MidY - box.Height * 0.1f), box.Width * 0.75f,
            [color.Lighter(0.30f), color.Darker(0.25f), color.Darker(0.68f)], [0, 0.5f, 1], SKShaderTileMode.Clamp);
        using var fill = new SKPaint { IsAntialias = true, Shader = light };
        canvas.DrawPath(shape, fill);
    });

    /// <summary>The metal edge around an item or a face; a rare one glows.</summary>
    public static Drawing Edge(SKColor color, float width, bool glows) => Drawing.Patch(20, 10, (canvas, box) =>
    {
        using var shape = Shapes.Notched(box, Notch);
        if (glows)
        {
            using var glow = Paints.Blur(color.Lighter(0.3f).Fade(0.8f), 4);
            glow.Style = SKPaintStyle.Stroke;
            glow.StrokeWidth = width + 5;
            canvas.DrawPath(shape, glow);
        }
        Metal(canvas, shape, box, color, width);
    });

    /// <summary>The ring around a round face.</summary>
    public static Drawing Ring(SKColor color, float size) => new(size, size, (canvas, box) =>
    {
        using var shape = Shapes.Circle(box.MidX, box.MidY, size / 2 - 3);
        Metal(canvas, shape, box, color, MathF.Max(3, size * 0.035f));
    }) { Bleed = 2 };

    private static void Metal(SKCanvas canvas, SKPath shape, SKRect box, SKColor color, float width)
    {
        using var ink = Paints.Line(Palette.Ink, width + 3);
        using var metal = Paints.Down(box, color.Lighter(0.65f), color.Lighter(0.1f), color.Darker(0.25f));
        metal.Style = SKPaintStyle.Stroke;
        metal.StrokeWidth = width;
        canvas.DrawPath(shape, ink);
        canvas.DrawPath(shape, metal);
    }
}
