using Hufu.ContentBuilder.Paint;
using SkiaSharp;

namespace Hufu.ContentBuilder.Kit;

/// <summary>Backgrounds and borders for boxes that show an item or a person. Their color shows how rare the content is.</summary>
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

    /// <summary>Draws the metal border of a box. Borders of rare items glow.</summary>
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

    /// <summary>
    /// Draws the border for items that show the face of a hero, with a medal in the corner. The icon on the medal shows the kind of item.
    /// </summary>
    public static Drawing Badged(string icon, SKColor color) => new(Size, Size, (canvas, box) =>
    {
        const float medal = 40;
        Edge(color, 4, glows: false).Paint(canvas, box);
        Marks.Medal(icon, medal, color.Lighter(0.3f), color).Paint(canvas, Paints.Box(box.Left + 16, box.Top + 16, medal, medal));
    }) { Bleed = 6 };

    /// <summary>Draws the ring around a round portrait.</summary>
    public static Drawing Ring(SKColor color, float size) => new(size, size, (canvas, box) =>
    {
        using var shape = Shapes.Circle(box.MidX, box.MidY, size / 2 - 3);
        Metal(canvas, shape, box, color, MathF.Max(3, size * 0.035f));
    }) { Bleed = 2 };

    /// <summary>Draws an item.</summary>
    /// <param name="sign">A second, small icon in the corner, for example for the kind of item. Null for none.</param>
    public static Drawing Thing(string icon, SKColor color, string? sign, SKColor signColor) =>
        new(96, 96, (canvas, box) =>
        {
            if (sign == null)
            {
                Icons.Draw(canvas, icon, box.Inset(9), color);
                return;
            }
            Icons.Draw(canvas, icon, SKRect.Create(box.Left + 7, box.Top + 6, 74, 74), color);
            Icons.Draw(canvas, sign, SKRect.Create(box.Left + 46, box.Top + 46, 44, 44), signColor);
        });

    /// <summary>Draws a skill as an icon on a colored background. The page that shows the skill adds a frame.</summary>
    public static Drawing Tile(string icon, SKColor color) => new(80, 80, (canvas, box) =>
    {
        canvas.Save();
        canvas.Scale(box.Width / Size, box.Height / Size, box.Left, box.Top);
        Ground(color).Paint(canvas, SKRect.Create(box.Left, box.Top, Size, Size));
        canvas.Restore();
        Icons.Draw(canvas, icon, box.Inset(11), Palette.Silk);
    });

    /// <summary>Draws an icon in front of mountains and a sun, for example for the card of a quest.</summary>
    public static Drawing Scene(string icon, SKColor color) => new(240, 160, (canvas, box) =>
    {
        using var shape = Shapes.Notched(box, 12);
        canvas.Save();
        canvas.ClipPath(shape, antialias: true);
        Scenery.Sky(canvas, box, color.Lighter(0.7f), Palette.Silk);
        Scenery.Sun(canvas, box.MidX, box.Top + box.Height * 0.44f, box.Height * 0.36f, color.Lighter(0.2f));
        Scenery.Mountains(canvas, box, box.Top + box.Height * 0.82f, box.Height * 0.34f, 0.3f, icon.Length);
        Scenery.Mountains(canvas, box, box.Bottom, box.Height * 0.36f, 0.8f, icon.Length + 9);
        canvas.Restore();
        Icons.Draw(canvas, icon, Paints.Box(box.MidX, box.MidY, 104, 104), color);
    });

    /// <summary>Draws the background of a hero's card: a flat sun, two rows of mountains and a cloud.</summary>
    public static Drawing Landscape(SKColor sky, SKColor sun) => new(192, 312, (canvas, box) =>
    {
        using var shape = Shapes.Notched(box, Notch);
        canvas.Save();
        canvas.ClipPath(shape, antialias: true);
        Scenery.Sky(canvas, box, sky.Lighter(0.68f), Palette.Silk);
        Scenery.Sun(canvas, box.MidX + box.Width * 0.16f, box.Top + box.Height * 0.3f, box.Width * 0.3f, sun.Lighter(0.18f));
        Scenery.Mountains(canvas, box, box.Top + box.Height * 0.66f, box.Height * 0.26f, 0.3f, sky.Red + sun.Blue);
        Scenery.Mountains(canvas, box, box.Top + box.Height * 0.88f, box.Height * 0.34f, 0.8f, sky.Green + sun.Red);
        Scenery.Cloud(canvas, box.Left + box.Width * 0.05f, box.Top + box.Height * 0.24f, box.Width * 0.34f, Palette.Silk, Palette.Gold);
        canvas.Restore();
    });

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
