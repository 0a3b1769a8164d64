using Hufu.ContentBuilder.Paint;
using SkiaSharp;

namespace Hufu.ContentBuilder.People;

/// <summary>Draws the pictures of people: large paintings with a transparent background, and small icons.</summary>
public static class Paintings
{
    private const int PaintingSide = 1024;
    private const int IconSide = 192;

    /// <summary>The part of a portrait that a painting shows. <see cref="Portrait"/> explains the coordinates.</summary>
    private static readonly SKRect view = new(-320, -240, 350, 430);

    public static SKBitmap Full(HeroLook look)
    {
        var picture = Empty(PaintingSide);
        using var canvas = new SKCanvas(picture);
        canvas.Scale(PaintingSide / view.Width);
        canvas.Translate(-view.Left, -view.Top);
        Portrait.Draw(canvas, look);
        return picture;
    }

    /// <summary>Draws a dark silhouette, which the game shows for unknown people.</summary>
    public static SKBitmap Silhouette(HeroLook look)
    {
        using var figure = Full(look);
        var picture = Empty(PaintingSide);
        using var canvas = new SKCanvas(picture);
        using var dark = new SKPaint
        {
            ColorFilter = SKColorFilter.CreateBlendMode(Palette.LacquerHigh, SKBlendMode.SrcIn),
        };
        canvas.DrawBitmap(figure, 0, 0, SKSamplingOptions.Default, dark);
        return picture;
    }

    /// <summary>
    /// Draws a person's face on a background in the color of their country. The corners are cut off to fit the frames of the interface.
    /// </summary>
    public static SKBitmap Icon(Person person)
    {
        var picture = Empty(IconSide);
        using var canvas = new SKCanvas(picture);
        var box = SKRect.Create(IconSide, IconSide);
        using var shape = Shapes.Notched(box.Inset(2), IconSide * 0.09f);
        DrawFace(canvas, box, shape, person);
        return picture;
    }

    /// <summary>
    /// Draws a person's face in front of a sun. The picture fills the box, but only the part inside <paramref name="shape"/> is visible.
    /// </summary>
    public static void DrawFace(SKCanvas canvas, SKRect box, SKPath shape, Person person)
    {
        canvas.Save();
        canvas.ClipPath(shape, antialias: true);
        var color = person.Power.Color;
        using var ground = Paints.Down(box, color.Lighter(0.62f), color.Lighter(0.2f));
        canvas.DrawRect(box, ground);
        using var sun = Paints.Fill(Palette.Silk.Fade(0.7f));
        canvas.DrawCircle(box.MidX + box.Width * 0.12f, box.MidY - box.Width * 0.1f, box.Width * 0.36f, sun);
        canvas.Translate(box.MidX - box.Width * 0.02f, box.MidY + box.Width * 0.08f);
        canvas.Scale(box.Width / 232f);
        Portrait.Draw(canvas, person.Look);
        canvas.Restore();
    }

    private static SKBitmap Empty(int side)
    {
        var picture = new SKBitmap(new SKImageInfo(side, side, SKColorType.Rgba8888, SKAlphaType.Premul));
        picture.Erase(SKColors.Transparent);
        return picture;
    }
}
