/*
 * Paints small vector pictures straight onto the caller's canvas, except for the war arrow, which
 * gets a bitmap of its own. Positions mark the foot of a mountain or tree, the waterline of a boat
 * and the centre of a wave's arcs. A mountain consists of three calls to the same summit routine,
 * with sizes and leans derived from its position. Later shapes cover earlier ones, so the order of
 * calls decides what appears in front.
 */
using Hufu.ContentBuilder.Paint;
using SkiaSharp;

namespace Hufu.ContentBuilder.Maps;

/// <summary>Draws the small pictures on the painted world map, such as mountains, trees and boats.</summary>
public static class MapSigns
{
    private static readonly SKColor ink = new(0x24, 0x48, 0x50);
    /// <summary>
    /// The last two colours of a summit's fill use this tone, first tinted with green, then fully
    /// transparent, so the foot dissolves without an edge.
    /// </summary>
    private static readonly SKColor foot = new(0xE2, 0xCC, 0x96);

    /// <summary>
    /// Draws a mountain with three summits, the middle one being the highest. It is blue at the top and green below, and fades into the ground.
    /// </summary>
    public static void Mountain(SKCanvas canvas, SKPoint at, float height, float haze)
    {
        // The numbers depend on the whole-number part of the position and a seed, and each use has
        // its own seed so that sizes, offsets and leans vary separately.
        float Chance(int seed) => Noise.At((int)at.X, (int)at.Y, seed);
        // The right summit comes first because it stands behind the others: its foot is 1 unit
        // higher and its haze stronger. The left one comes last, with a lower foot, and overlaps
        // the middle one.
        Summit(canvas, at + new SKPoint(height * (0.4f + Chance(1) * 0.2f), -1), height * (0.45f + Chance(2) * 0.3f), haze + 0.15f, Chance(3));
        Summit(canvas, at, height, haze, Chance(4));
        Summit(canvas, at + new SKPoint(-height * (0.36f + Chance(5) * 0.2f), height * 0.08f), height * (0.36f + Chance(6) * 0.3f), haze, Chance(7));
    }

    /// <summary>Draws a tree: usually a pine, sometimes a maple or a flowering tree.</summary>
    /// <param name="chance">A random number from 0 to 1 that decides the kind.</param>
    public static void Tree(SKCanvas canvas, SKPoint at, float chance)
    {
        using var trunk = Paints.Line(Palette.GoldDark, 0.6f);
        canvas.DrawLine(at, at - new SKPoint(0, 3), trunk);
        // Below 0.07 the crown is reddish, from there to 0.14 pink. Any other value gives a pine
        // and also sets its shade of green.
        if (chance < 0.14f)
        {
            using var crown = Paints.Fill(chance < 0.07f ? new SKColor(0xD0, 0x6A, 0x48) : new SKColor(0xEC, 0xA8, 0xA8));
            canvas.DrawCircle(at.X, at.Y - 4, 2.2f, crown);
            return;
        }
        using var needles = Paints.Fill(Palette.Mix(new SKColor(0x33, 0x78, 0x66), new SKColor(0x74, 0xA4, 0x78), chance));
        // The tiers span 1.4 to 5.4 and 3.6 to 7.6 units above the foot, so they overlap and hide
        // the top of the trunk.
        foreach (var (rise, half) in ((float, float)[])[(1.4f, 2.6f), (3.6f, 2)])
        {
            using var tier = Shapes.Polygon(new(at.X - half, at.Y - rise), new(at.X, at.Y - rise - 4), new(at.X + half, at.Y - rise));
            canvas.DrawPath(tier, needles);
        }
    }

    /// <summary>Draws a wave as several arcs, one inside the other.</summary>
    public static void Wave(SKCanvas canvas, float x, float y, float radius, float strength)
    {
        using var line = Paints.Line(Palette.Silk.Fade(0.4f * strength), 0.8f);
        // Angles run clockwise from the right, so 215 plus 110 degrees covers the top of the
        // circle, centred on 270. A radius of 10 gives arcs of 10, 7.2 and 4.4.
        foreach (var share in (float[])[1, 0.72f, 0.44f])
            canvas.DrawArc(new SKRect(x - radius * share, y - radius * share, x + radius * share, y + radius * share), 215, 110, false, line);
    }

    /// <summary>Draws a boat with two ribbed sails.</summary>
    public static void Junk(SKCanvas canvas, float x, float y, float size)
    {
        canvas.Save();
        canvas.Translate(x, y);
        // Everything below is in units of a twentieth of the size, line widths included, with the
        // waterline at 0.
        canvas.Scale(size / 20);
        using var line = Paints.Line(Palette.OnGold, 0.5f);
        using var cloth = Paints.Fill(Palette.CinnabarLight);
        foreach (var (mast, tall) in ((float, float)[])[(-4, 15), (4, 21)])
        {
            using var sail = Shapes.Polygon(new(mast - 2, -4), new(mast - 3, -tall + 3), new(mast + 3, -tall), new(mast + 6, -tall / 2), new(mast + 5, -4));
            canvas.DrawPath(sail, cloth);
            canvas.DrawPath(sail, line);
            canvas.DrawLine(mast, 0, mast, -tall - 1, line);
            // The sail 15 units tall gets ribs at 7 and 10, the one of 21 at 7, 10, 13 and 16.
            for (var rib = 7; rib < tall - 2; rib += 3) canvas.DrawLine(mast - 2.4f, -rib + 0.6f, mast + 4.6f, -rib - 0.6f, line);
        }
        // The hull comes after the sails so that it covers the feet of the masts.
        using var hull = Shapes.Polygon(new(-12, -4), new(-6, -2), new(7, -2), new(13, -5), new(9, 2.5f), new(-8, 2.5f));
        using var wood = Paints.Fill(Palette.GoldDark);
        canvas.DrawPath(hull, wood);
        canvas.DrawPath(hull, line);
        canvas.Restore();
    }

    /// <summary>Returns an arrow that points to the right. Pages repeat it to form a line between two cities at war.</summary>
    public static SKBitmap WarArrow()
    {
        var picture = new SKBitmap(new SKImageInfo(80, 56, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(picture);
        canvas.Clear();
        using var arrow = Shapes.Polygon(new(8, 6), new(46, 6), new(74, 28), new(46, 50), new(8, 50), new(32, 28));
        using var fill = Paints.Fill(Palette.Cinnabar);
        using var rim = Paints.Line(Palette.GoldLight, 4);
        canvas.DrawPath(arrow, fill);
        canvas.DrawPath(arrow, rim);
        return picture;
    }

    private static void Summit(SKCanvas canvas, SKPoint at, float height, float haze, float chance)
    {
        // Converts fractions of the height into canvas points. The lean grows with the rise, so
        // the foot stays put: a chance of 1 moves a point at full height right by 0.15 heights.
        SKPoint On(float across, float up) => new(at.X + (across + (chance - 0.5f) * 0.3f * up) * height, at.Y - up * height);
        SKColor Hazed(SKColor color) => Palette.Mix(color, Palette.Silk, haze);
        // A higher left shoulder means a lower right one: 0.42 pairs with 0.52, and 0.62 with
        // 0.32.
        var shoulder = 0.42f + chance * 0.2f;
        using var outline = Shapes.Build(path =>
        {
            path.MoveTo(On(-0.66f, 0));
            path.QuadTo(On(-0.42f, 0.14f), On(-0.32f, shoulder));
            path.QuadTo(On(-0.28f, shoulder + 0.1f), On(-0.2f, shoulder + 0.08f));
            // The control points lie above 1 because the curve doesn't reach them; its top ends up
            // at about the full height.
            path.CubicTo(On(-0.14f, 1.12f), On(0.08f, 1.12f), On(0.17f, 0.72f));
            path.QuadTo(On(0.27f, 0.72f), On(0.31f, 0.94f - shoulder));
            path.QuadTo(On(0.4f, 0.12f), On(0.68f, 0));
        });
        var box = new SKRect(0, at.Y - height, 1, at.Y);
        using var fill = Paints.Down(box, Hazed(Palette.Azurite), Hazed(new SKColor(0x3C, 0x92, 0x94)), Hazed(new SKColor(0x7C, 0xB4, 0x8C)),
            Hazed(Palette.Mix(foot, Palette.Malachite, 0.2f)), foot.Fade(0));
        canvas.DrawPath(outline, fill);
        using var shadow = Shapes.Polygon(On(0, 1), On(0.05f, 0.62f), On(-0.03f, 0.42f), On(0.1f, 0), On(0.7f, 0), On(0.7f, 1));
        using var shade = Paints.Down(box, ink.Fade(0.36f * (1 - haze)), ink.Fade(0.14f * (1 - haze)), ink.Fade(0));
        canvas.Save();
        // The shadow polygon extends past the right slope, and the clip cuts it to the mountain.
        // Restoring the canvas removes the clip before the outline is drawn.
        canvas.ClipPath(outline, antialias: true);
        canvas.DrawPath(shadow, shade);
        canvas.Restore();
        using var line = Paints.Down(box, Hazed(ink), Hazed(ink).Fade(0.7f), ink.Fade(0));
        line.Style = SKPaintStyle.Stroke;
        line.StrokeWidth = 0.5f + height * 0.008f;
        canvas.DrawPath(outline, line);
    }
}
