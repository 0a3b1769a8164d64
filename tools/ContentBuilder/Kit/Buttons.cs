/*
 * Draws lacquer buttons as drawings whose callbacks run only when the picture is painted.
 * Stretchable plaques go through Paint, while the round variants share Disc for their size and
 * Ground for their body, then add an icon, chevron or lines on top. Both bodies are layered from
 * back to front: glow or shadow, lacquer fill, then gold edge, with a sheen below the edge on
 * plaques only. Lacquer is the one place where kind and state become fill colors, so both shapes
 * stay consistent.
 */
using Hufu.ContentBuilder.Paint;
using SkiaSharp;

namespace Hufu.ContentBuilder.Kit;

/// <summary>Buttons that look like lacquer plaques. A button's <see cref="Kind"/> shows how important its action is.</summary>
public static class Buttons
{
    /// <summary>
    /// The corners keep 18 units when stretched, and the bleed of 12 leaves room for the glow and
    /// the shifted shadow outside the box.
    /// </summary>
    public static Drawing Plaque(Kind kind, State state) =>
        Drawing.Patch(18, 12, (canvas, box) => Paint(canvas, box, kind, state));

    /// <summary>Returns a round button with an icon, for example to close a page.</summary>
    public static Drawing Round(Kind kind, State state, float radius, string? icon) => Disc(radius, (canvas, box) =>
    {
        Ground(canvas, box, kind, state);
        if (icon == null)
            return;
        // The icon's square stays inside the disc: for radius 30 its side is 34.8 and its diagonal
        // about 49, less than the diameter of 60.
        var size = radius * 1.16f;
        // Lacquer turns a selected button gold whatever its kind, so the icon needs the color for
        // gold here too. The disabled color comes last because it overrides both.
        var onGold = kind == Kind.Gold || state == State.Selected;
        var color = onGold ? Palette.OnGold : Palette.GoldLight;
        if (state == State.Disabled)
            color = Palette.TextSoft.Fade(0.6f);
        Icons.Draw(canvas, icon, Paints.Box(box.MidX, box.MidY, size, size), color, !onGold);
    });

    /// <summary>Returns a round button with a chevron, for example to go back. A negative <paramref name="direction"/> points left.</summary>
    public static Drawing Arrow(float radius, int direction) => Disc(radius, (canvas, box) =>
    {
        Ground(canvas, box, Kind.Plain, State.Normal);
        Marks.DrawChevron(canvas, box, radius, direction, Palette.GoldLight);
    });

    /// <summary>Returns a round button with a symbol made of straight lines, for example a plus sign.</summary>
    /// <param name="strokes">The lines. Each line goes from (Left, Top) to (Right, Bottom) of a rectangle. The center of the button is (0, 0), and
    /// the symbol reaches from about -1 to 1.</param>
    public static Drawing Strokes(Kind kind, State state, float radius, params SKRect[] strokes) =>
        Disc(radius, (canvas, box) =>
        {
            Ground(canvas, box, kind, state);
            using var stroke = Paints.Line(kind == Kind.Gold ? Palette.OnGold : Palette.Text, radius * 0.2f);
            // Scales the symbol's coordinates: with radius 30, a line end at 1 lies 10.8 units
            // from the center.
            var reach = radius * 0.36f;
            foreach (var line in strokes)
            {
                canvas.DrawLine(box.MidX + line.Left * reach, box.MidY + line.Top * reach,
                    box.MidX + line.Right * reach, box.MidY + line.Bottom * reach, stroke);
            }
        });

    private static Drawing Disc(float radius, Action<SKCanvas, SKRect> paint) =>
        new(radius * 2, radius * 2, paint) { Bleed = 10 };

    /// <summary>
    /// Glow or shadow comes first, so that the fill covers its inner part. A pressed button gets
    /// neither and looks pushed in.
    /// </summary>
    private static void Ground(SKCanvas canvas, SKRect box, Kind kind, State state)
    {
        var radius = box.Width / 2;
        using var shape = Shapes.Circle(box.MidX, box.MidY, radius);
        if (state == State.Hover)
        {
            using var glow = Paints.Blur(new SKColor(0xFF, 0xD8, 0x82, 0xC8), 4);
            canvas.DrawPath(shape, glow);
        }
        else if (state != State.Pressed)
        {
            using var shadow = Paints.Blur(Palette.Ink.Fade(0.55f), 4);
            canvas.DrawCircle(box.MidX, box.MidY + 3, radius - 1, shadow);
        }
        var (top, middle, bottom) = Lacquer(kind, state);
        using var fill = Paints.Down(box, top, middle, bottom);
        canvas.DrawPath(shape, fill);
        // The edge grows with the button but never gets thinner than 2.4: radius 30 gives 2.4,
        // radius 40 gives 2.8.
        Frames.GoldEdge(canvas, shape, box, MathF.Max(2.4f, radius * 0.07f));
    }

    private static void Paint(SKCanvas canvas, SKRect box, Kind kind, State state)
    {
        using var shape = Shapes.Notched(box, 9);
        if (state == State.Hover)
        {
            using var glow = Paints.Blur(new SKColor(0xFF, 0xD8, 0x82, 0xC8), 6);
            canvas.DrawPath(shape, glow);
        }
        else if (state != State.Pressed)
        {
            using var shadow = Paints.Blur(Palette.Ink.Fade(0.5f), 4);
            canvas.Save();
            // Moves the canvas rather than the path, because the fill, sheen and edge reuse the
            // same path unshifted after Restore.
            canvas.Translate(0, 3);
            canvas.DrawPath(shape, shadow);
            canvas.Restore();
        }

        var (top, middle, bottom) = Lacquer(kind, state);
        using var fill = Paints.Down(box, top, middle, middle, bottom);
        canvas.DrawPath(shape, fill);
        Sheen(canvas, shape, box, state);
        Frames.GoldEdge(canvas, shape, box, 2.6f);
    }

    /// <summary>
    /// Disabled is checked first and ignores the kind. Selected replaces the kind with gold and
    /// then takes the unchanged colors below, so a selected Primary button looks like a normal Gold
    /// one.
    /// </summary>
    private static (SKColor Top, SKColor Middle, SKColor Bottom) Lacquer(Kind kind, State state)
    {
        if (state == State.Disabled)
            return (new(0x5C, 0x63, 0x64), new(0x49, 0x50, 0x52), new(0x3A, 0x41, 0x43));
        if (state == State.Selected)
            kind = Kind.Gold;
        var (top, middle, bottom) = kind switch
        {
            Kind.Primary => (Palette.CinnabarLight, Palette.Cinnabar, Palette.CinnabarDark),
            Kind.Gold => (Palette.GoldLight, Palette.Gold, new SKColor(0xB9, 0x85, 0x3C)),
            _ => (new SKColor(0x4C, 0x68, 0x74), new SKColor(0x2F, 0x47, 0x52), new SKColor(0x1D, 0x2E, 0x36)),
        };
        return state switch
        {
            State.Hover => (top.Lighter(0.12f), Palette.Mix(middle, top, 0.45f), Palette.Mix(bottom, middle, 0.5f)),
            State.Pressed => (bottom, middle.Darker(0.22f), middle.Darker(0.10f)),
            _ => (top, middle, bottom),
        };
    }

    /// <summary>
    /// Lightens the upper half, fading downwards. The clip keeps the rectangle out of the notched
    /// corners, and Restore lifts it before the caller draws the edge, which reaches outside the
    /// shape.
    /// </summary>
    private static void Sheen(SKCanvas canvas, SKPath shape, SKRect box, State state)
    {
        if (state is State.Pressed or State.Disabled)
            return;
        canvas.Save();
        canvas.ClipPath(shape, antialias: true);
        var upper = new SKRect(box.Left, box.Top, box.Right, box.MidY);
        using var light = Paints.Down(upper, SKColors.White.Fade(0.26f), SKColors.White.Fade(0.03f));
        canvas.DrawRect(upper, light);
        canvas.Restore();
    }
}
