using SkiaSharp;

namespace Hufu.ContentBuilder.People;

/// <summary>
/// A hero from the belt up, looking to the left. The head's centre is 0,0, the chin lies at y = 75,
/// the shoulders at 130 and the belt at 400.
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

    /// <summary>Heads are drawn a little too large: faces must be told apart at 60 pixels.</summary>
    private static void OnHead(Pen pen, Action draw)
    {
        pen.Canvas.Save();
        pen.Canvas.Scale(HeadSize, HeadSize, 0, 92);
        draw();
        pen.Canvas.Restore();
    }
}
