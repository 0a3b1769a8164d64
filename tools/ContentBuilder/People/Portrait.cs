using SkiaSharp;

namespace Hufu.ContentBuilder.People;

/// <summary>
/// Draws a hero from the belt up, looking to the left. The centre of the head is at 0,0, the chin at y = 75, the shoulders at y = 130 and the belt at
/// y = 400.
/// </summary>
public static class Portrait
{
    private const float HeadSize = 1.2f;

    public static void Draw(SKCanvas canvas, HeroLook look)
    {
        var pen = new Pen(canvas);
        Weapons.Behind(pen, look);
        OnHead(pen, () => Hats.Behind(pen, look));
        Bodies.Draw(pen, look);
        OnHead(pen, () =>
        {
            Heads.Draw(pen, look);
            Hats.Draw(pen, look);
        });
        Weapons.Before(pen, look);
    }

    /// <summary>Draws parts of the head slightly enlarged. Faces must still be recognisable when the portrait is only 60 pixels large.</summary>
    private static void OnHead(Pen pen, Action draw)
    {
        pen.Canvas.Save();
        pen.Canvas.Scale(HeadSize, HeadSize, 0, 92);
        draw();
        pen.Canvas.Restore();
    }
}
