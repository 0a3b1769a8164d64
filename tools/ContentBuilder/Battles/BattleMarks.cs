/*
 * Paints a set of small marks into the cells of one large bitmap and writes a table that tells
 * where each one lies. Add walks through the marks array, moves the canvas to the centre of the
 * next cell, scales it and calls the mark's drawing method. The drawing methods thus share one
 * canvas and one coordinate system, and may leave it rotated or scaled, because Add restores it
 * after each mark. Small helpers cover the recurring kinds: radial gradients, outlined shapes,
 * icons and digits.
 */
using Hufu.ContentBuilder.Build;
using Hufu.ContentBuilder.Paint;
using SkiaSharp;

namespace Hufu.ContentBuilder.Battles;

/// <summary>
/// The sprite sheet for effects on a battlefield. Most of its marks are white and grey, so that the game can tint them. Each mark is drawn in a
/// square with coordinates from -100 to 100. Marks with a direction point to the right.
/// </summary>
public static class BattleMarks
{
    /// <summary>
    /// Marks fill the sheet row by row, so this number and the order of the array decide each
    /// mark's position. The table is written from the same loop and stays in step.
    /// </summary>
    private const int Columns = 8;
    private const int Cell = 256;

    /// <summary>Empty pixels around each mark. Without them, the mipmaps of a mark would show parts of its neighbours.</summary>
    private const int Gap = 6;

    private static readonly SKColor white = SKColors.White;
    private static readonly SKColor shade = new(0xC4, 0xC4, 0xC8);
    /// <summary>
    /// The dark edge keeps a light mark visible on light ground.
    /// </summary>
    private static readonly SKColor contour = new(0x50, 0x4C, 0x54);

    /// <summary>
    /// The name is the first field of the mark's row in the table. The delegates run later, when
    /// Add paints the sheet. The "white" mark is larger than the clip area on purpose of filling it
    /// completely, so that its edges don't fade.
    /// </summary>
    private static readonly (string Name, Action<SKCanvas> Draw)[] marks =
    [
        ("white", canvas => canvas.DrawRect(-106, -106, 212, 212, Paints.Fill(white))),
        ("glow", canvas => Radial(canvas, (0, 1), (0.3f, 0.62f), (0.65f, 0.17f), (1, 0))),
        ("wave", canvas => Radial(canvas, (0.45f, 0), (0.84f, 0.42f), (0.92f, 1), (0.96f, 1), (1, 0))),
        ("ring", canvas => Radial(canvas, (0, 0.1f), (0.76f, 0.4f), (0.8f, 1), (0.91f, 1), (0.93f, 0.35f), (1, 0))),
        ("spark", canvas => canvas.DrawPath(Shapes.Star(0, 0, 98, 4, 0.2f), Paints.Fill(white))),
        ("burst", Burst), ("streak", Streak), ("beam", Beam), ("slash", Slash), ("puff", Puff), ("flame", Flame), ("bolt", Bolt),
        ("runes", Runes), ("swirl", Swirl), ("crack", Crack), ("arrow", Arrow), ("place", Place), ("bloom", Bloom),
        ("rock", canvas => Outlined(canvas, Shapes.Polygon(new(-80, -20), new(-30, -78), new(56, -60), new(86, 20), new(24, 80), new(-58, 58)), 14)),
        ("petal", canvas => Outlined(canvas, SKPath.ParseSvgPathData("M-88 0 C-30 -80 50 -64 86 -18 L60 0 L86 18 C50 64 -30 80 -88 0Z"), 8)),
        ("shard", canvas => Outlined(canvas, Shapes.Polygon(new(-34, 92), new(-44, -10), new(0, -94), new(42, -22), new(30, 92)), 7)),
        ("chevron", canvas => Outlined(canvas, Shapes.Polygon(new(0, -70), new(86, 14), new(86, 68), new(0, -10), new(-86, 68), new(-86, 14)), 11)),
        ("plus", canvas => Outlined(canvas, SKPath.ParseSvgPathData("M-26 -84H26V-26H84V26H26V84H-26V26H-84V-26H-26Z"), 12)),
        ("star", canvas => Outlined(canvas, Shapes.Star(0, 4, 92), 11)),
        Icon("dragon", "sea-dragon"), Icon("surf", "big-wave"), Icon("heart", "hearts"), Icon("skull", "death-skull"), Icon("shield", "checked-shield"),
        Icon("notes", "musical-notes"), Icon("mute", "mute"), Icon("ghost", "ghost"), Icon("snow", "snowflake-1"), Icon("horse", "cavalry"),
        Icon("tiger", "tiger-head"), Icon("lotus", "lotus"), Icon("sword", "straight-sword"), Icon("swords", "crossed-straight-swords"), Icon("yinyang", "yin-yang"),
        Icon("anger", "angry-eyes"), Icon("chains", "crossed-chains"), Icon("trap", "wolf-trap"), Icon("drum", "drum"), Icon("hourglass", "hourglass"),
        Icon("banner", "flying-flag"), Icon("stomp", "elephant"), Icon("feather", "feather"), Icon("eye", "eye-target"), Icon("moon", "moon"), Icon("wind", "whirlwind"),
        Icon("bow", "bow-arrow"), Icon("straw", "scarecrow"), Icon("lightning", "focused-lightning"), Icon("fist", "fist"),
        .. "0123456789+-".Select(letter => (letter.ToString(), (Action<SKCanvas>)(canvas => Digit(canvas, letter)))),
    ];

    /// <summary>Adds the sprite sheet to the package, and a table with the position of each sprite on the sheet.</summary>
    public static void Add(Package package)
    {
        // Adding Columns - 1 before the integer division rounds up, so a row that is partly filled
        // still gets its space: 17 marks need (17 + 7) / 8 = 3 rows.
        var sheet = new SKBitmap(new SKImageInfo(Columns * Cell, (marks.Length + Columns - 1) / Columns * Cell, SKColorType.Rgba8888, SKAlphaType.Premul));
        // Gaps and unused cells are never painted and have to be transparent.
        sheet.Erase(SKColors.Transparent);
        using var canvas = new SKCanvas(sheet);
        const int side = Cell - 2 * Gap;
        var table = new List<string>();
        for (var i = 0; i < marks.Length; i++)
        {
            // Mark 9 is in column 1 and row 1, so its square starts at 1 * 256 + 6 = 262 in both
            // directions.
            var (x, y) = (i % Columns * Cell + Gap, i / Columns * Cell + Gap);
            canvas.Save();
            canvas.Translate(x + side / 2f, y + side / 2f);
            // A square of 244 pixels shows 200 units, so one unit is 1.22 pixels.
            canvas.Scale(side / 200f);
            // The clip reaches 3 units beyond the square, about 3.7 pixels. That is less than the
            // gap of 6, so a mark can't paint into the next cell.
            canvas.ClipRect(new SKRect(-103, -103, 103, 103));
            marks[i].Draw(canvas);
            // Also undoes the clip and whatever rotation or scale the mark has left, which would
            // otherwise distort all later marks.
            canvas.Restore();
            // The fields are separated by tabs, and their order is the format of the table.
            // Position and size leave out the gap.
            table.Add(string.Join('\t', marks[i].Name, 0, x, y, side, side, 0, 0, 0, 0, 0, side, side));
        }

        package.Add("BattleSfx/marks", sheet);
        package.Add("BattleSfx/marks_table.txt", string.Join('\n', table));
    }

    /// <summary>
    /// The box of 92 keeps a margin to the edge of the square. The icon is painted plain white,
    /// without a contour.
    /// </summary>
    private static (string, Action<SKCanvas>) Icon(string name, string icon) =>
        (name, canvas => Icons.Draw(canvas, icon, new SKRect(-92, -92, 92, 92), white));

    private static void Digit(SKCanvas canvas, char letter)
    {
        using var face = SKTypeface.FromFile(Packages.Fonts["bold.ttf"]);
        using var font = new SKFont(face, 200) { Embolden = true };
        // The dark line is drawn first and is 28 wide, centred on the glyph's edge. The white fill
        // then covers its inner half, which leaves 14 units of outline.
        foreach (var paint in (SKPaint[])[Paints.Line(Palette.Ink, 28), Paints.Fill(white)])
            canvas.DrawText(letter.ToString(), 0, 74, SKTextAlign.Center, font, paint);
    }

    /// <summary>
    /// Each stop gives a distance from the centre, where 1 is a radius of 100, and the alpha there.
    /// In "glow", for example, alpha is 0.62 at 30 units. Stops must be in rising order.
    /// </summary>
    private static void Radial(SKCanvas canvas, params (float At, float Alpha)[] stops)
    {
        using var paint = Paints.Fill(white);
        // Clamp extends the outer stops: "wave" stays empty inside its first stop at 0.45, and the
        // glow of the crack stays at zero beyond 0.8.
        paint.Shader = SKShader.CreateRadialGradient(
            default, 100, [.. stops.Select(stop => white.Fade(stop.Alpha))], [.. stops.Select(stop => stop.At)], SKShaderTileMode.Clamp);
        canvas.DrawCircle(0, 0, 100, paint);
    }

    private static void Outlined(SKCanvas canvas, SKPath path, float width)
    {
        // The line is centred on the path, and the fill drawn next hides its inner half. Doubling
        // the width therefore leaves a contour as wide as the caller asked for.
        canvas.DrawPath(path, Paints.Line(contour, width * 2));
        canvas.DrawPath(path, Paints.Down(path.Bounds, white, white, shade));
    }

    private static void Burst(SKCanvas canvas)
    {
        const int points = 22;
        // Corners alternate between a base radius of 58 for the tips and 22 for the notches, with
        // noise added so that the rays differ. The number of points must be even, otherwise two
        // tips would meet where the outline closes.
        var corners = Enumerable.Range(0, points).Select(i => Polar(i * 360f / points, i % 2 == 0 ? 58 + Noise.At(i, 1) * 42 : 22 + Noise.At(i, 2) * 10));
        canvas.DrawPath(Shapes.Polygon([.. corners]), Paints.Fill(white));
    }

    /// <summary>
    /// The gradient runs from transparent at the left to white at the right, so the bright head
    /// leads in the mark's direction.
    /// </summary>
    private static void Streak(SKCanvas canvas) => canvas.DrawPath(
        SKPath.ParseSvgPathData("M-100 0 L60 -80 Q100 -60 100 0 Q100 60 60 80Z"), Paints.Across(new SKRect(-100, -100, 100, 100), white.Fade(0), white.Fade(0.7f), white));

    private static void Beam(SKCanvas canvas)
    {
        // The layer holds the beam by itself, so that the fade below acts on the beam and not on
        // the sheet.
        canvas.SaveLayer();
        var box = new SKRect(-100, -100, 100, 100);
        canvas.DrawRect(box, Paints.Across(box, white.Fade(0), white.Fade(0.55f), white, white.Fade(0.55f), white.Fade(0)));
        using var fade = Paints.Down(box, white.Fade(0), white.Fade(0.25f), white.Fade(0.5f), white.Fade(0.7f), white.Fade(0.9f), white, white, white.Fade(0));
        // DstIn keeps what is already drawn in proportion to the alpha of the new paint. Where the
        // beam has alpha 0.55 and the fade 0.5, 0.275 remains.
        fade.BlendMode = SKBlendMode.DstIn;
        canvas.DrawRect(box, fade);
        canvas.Restore();
    }

    private static void Slash(SKCanvas canvas)
    {
        var box = new SKRect(-30, -100, 98, 100);
        // The control points at 136 lie outside the square, but the curve itself gets no further
        // than -30 / 4 + 136 * 3 / 4 = 94.5.
        canvas.DrawPath(SKPath.ParseSvgPathData("M-30 -94 C136 -94 136 94 -30 94 C66 66 66 -66 -30 -94Z"), Paints.Across(box, white.Fade(0.1f), white.Fade(0.6f), white));
        // This crescent has the same outer edge but a much closer inner one, which gives the soft
        // slash a sharp, solid rim.
        canvas.DrawPath(SKPath.ParseSvgPathData("M-30 -94 C136 -94 136 94 -30 94 C116 84 116 -84 -30 -94Z"), Paints.Fill(white));
    }

    /// <summary>Draws a cloud with a curl, as in old Chinese paintings.</summary>
    private static void Puff(SKCanvas canvas)
    {
        (float X, float Y, float Radius)[] balls = [(-52, 18, 42), (50, 20, 44), (0, 34, 46), (-22, -26, 50), (34, -20, 40)];
        // All grey discs come before the white ones. In a single loop, the grey of a later ball
        // would cover the white of an earlier one and draw seams through the cloud.
        foreach (var (x, y, radius) in balls)
            canvas.DrawCircle(x, y, radius, Paints.Fill(shade));
        // The white disc is 8 smaller and shifted by about 7.6, so it stays inside the grey one
        // and leaves the shade mainly at the lower right.
        foreach (var (x, y, radius) in balls)
            canvas.DrawCircle(x - 3, y - 7, radius - 8, Paints.Fill(white));
        canvas.DrawPath(SKPath.ParseSvgPathData("M-48 14 C-52 -34 16 -42 18 -4 C18 22 -18 22 -16 0"), Paints.Line(shade, 7));
    }

    private static void Flame(SKCanvas canvas)
    {
        var tongue = SKPath.ParseSvgPathData("M0 92 C-70 90 -78 30 -52 -18 C-46 0 -38 6 -30 8 C-38 -36 -14 -70 14 -94 C8 -56 34 -44 40 -12 C48 -18 52 -28 52 -40 C82 14 74 90 0 92Z");
        canvas.DrawPath(tongue, Paints.Line(new SKColor(0x85, 0x20, 0x17), 9));
        // The layers go from large to small, because each one covers the middle of the one before.
        // Their colors are fixed, so this mark brings its own red, orange and yellow.
        foreach (var (size, color) in (ReadOnlySpan<(float, uint)>)[(1, 0xFFE8502A), (0.74f, 0xFFFF9C34), (0.44f, 0xFFFFEC9C)])
        {
            canvas.Save();
            // Scaling around a point near the base keeps the layers together at the bottom. At
            // 0.74 the tip moves from -94 to about -48.
            canvas.Scale(size, size, 0, 84);
            canvas.DrawPath(tongue, Paints.Fill(new SKColor(color)));
            canvas.Restore();
        }
    }

    private static void Bolt(SKCanvas canvas)
    {
        var path = SKPath.ParseSvgPathData("M-14 -100 L44 -100 L8 -58 L48 -52 L0 -6 L34 0 L-4 48 L16 52 L-8 100 L-12 62 L-34 56 L-6 10 L-44 2 L0 -44 L-40 -50Z");
        // The blurred copy lies beneath the sharp bolt and shows around it as a glow.
        canvas.DrawPath(path, Paints.Blur(white.Fade(0.7f), 9));
        canvas.DrawPath(path, Paints.Fill(white));
    }

    /// <summary>Draws the eight trigrams between two rings.</summary>
    private static void Runes(SKCanvas canvas)
    {
        Radial(canvas, (0, 0), (0.55f, 0.08f), (0.96f, 0.34f), (1, 0));
        foreach (var (radius, width) in (ReadOnlySpan<(float, float)>)[(95, 4.5f), (88, 1.5f), (54, 3)])
            canvas.DrawCircle(0, 0, radius, Paints.Line(white, width));
        canvas.DrawPath(Shapes.Star(0, 0, 53, 8, 0.74f), Paints.Line(white, 2));
        for (var sign = 0; sign < 8; sign++)
        {
            // The rotation adds up from sign to sign, so eight turns of 45 degrees spread the
            // signs over the full circle.
            canvas.RotateDegrees(45);
            for (var line = 0; line < 3; line++)
            {
                // Each bit of the number decides about one line: 1 breaks it with a gap of 7 in
                // the middle, 0 leaves it whole. Sign 5 is binary 101, so its first and third
                // lines are broken. The numbers 0 to 7 give all eight combinations.
                var gap = (sign >> line & 1) * 3.5f;
                // The lines start at 61, 69 and 77 and are 5 thick, so they end at 82 and fit
                // between the rings at 54 and 88.
                canvas.DrawRect(-17, 61 + line * 8, 17 - gap, 5, Paints.Fill(white));
                canvas.DrawRect(gap, 61 + line * 8, 17 - gap, 5, Paints.Fill(white));
            }
        }
    }

    /// <summary>Draws a lotus flower seen from above.</summary>
    private static void Bloom(SKCanvas canvas)
    {
        var petal = SKPath.ParseSvgPathData("M10 0 C36 -34 76 -28 97 0 C76 28 36 34 10 0Z");
        for (var i = 0; i < 20; i++)
        {
            // Ten petals at 36 degrees close the outer ring. The eleventh turns by 18, which
            // places the inner ring's petals between the outer ones.
            canvas.RotateDegrees(i == 10 ? 18 : 36);
            // Scales add up like rotations, so the one change at petal 10 makes all the later
            // petals smaller.
            canvas.Scale(i == 10 ? 0.66f : 1);
            canvas.DrawPath(petal, Paints.Across(petal.Bounds, shade.Fade(0.5f), white.Fade(0.85f)));
            canvas.DrawPath(petal, Paints.Line(white, 2.5f));
        }
    }

    private static void Swirl(SKCanvas canvas)
    {
        var arm = SKPath.ParseSvgPathData("M6 -8 C40 -40 104 -8 82 52 C78 -2 44 -18 6 -8Z");
        for (var i = 0; i < 5; i++)
        {
            // Five turns of 72 degrees complete the circle, with each arm drawn in the same local
            // position.
            canvas.RotateDegrees(72);
            canvas.DrawPath(arm, Paints.Across(arm.Bounds, white.Fade(0.3f), white));
        }
    }

    private static void Crack(SKCanvas canvas)
    {
        Radial(canvas, (0, 0.7f), (0.4f, 0.4f), (0.8f, 0));
        for (var i = 0; i < 9; i++)
        {
            // The nine cracks are 40 degrees apart before noise shifts them. With a noise value of
            // 0.5, crack 0 points to 10 degrees, has no bend and is 82 long.
            var angle = i * 40 + Noise.At(i, 3) * 20;
            var bend = Noise.At(i, 4) * 30 - 15;
            var length = 66 + Noise.At(i, 5) * 32;
            canvas.DrawPath(
                Shapes.Polygon(Polar(angle - 40, 8), Polar(angle + bend - 5, length / 2), Polar(angle, length), Polar(angle + bend + 5, length / 2), Polar(angle + 40, 8)),
                Paints.Fill(white));
        }
    }

    /// <summary>
    /// Draws a short, thick arrow. In the game, the picture is stretched to four times its length, so the arrow looks long and thin. The head and the
    /// feathers are white, so that the game can tint them. The shaft always stays dark.
    /// </summary>
    private static void Arrow(SKCanvas canvas)
    {
        // The shaft comes first, so that the head and the feathers cover its ends at 70 and -90.
        canvas.DrawRect(-90, -15, 160, 30, Paints.Fill(new SKColor(0x3A, 0x2A, 0x22)));
        Outlined(canvas, Shapes.Polygon(new(60, -48), new(94, 0), new(60, 48)), 3);
        Outlined(canvas, Shapes.Polygon(new(-96, -72), new(-62, -60), new(-44, 0), new(-62, 60), new(-96, 72), new(-82, 0)), 3);
    }

    /// <summary>Draws the mark for a position where a legion can stand.</summary>
    private static void Place(SKCanvas canvas)
    {
        // The box stops at 94, which leaves room inside the square for the line around it.
        var box = new SKRect(-94, -94, 94, 94);
        canvas.DrawPath(Shapes.Notched(box, 16), Paints.Fill(white.Fade(0.24f)));
        canvas.DrawPath(Shapes.Notched(box, 16), Paints.Line(white, 4));
        canvas.DrawPath(Shapes.Notched(box.Inset(9), 13), Paints.Line(white.Fade(0.5f), 1.6f));
        // A small arrowhead in the centre points to the right, the common direction of the marks.
        canvas.DrawPath(Shapes.Polygon(new(-14, -26), new(18, 0), new(-14, 26), new(-4, 0)), Paints.Fill(white.Fade(0.7f)));
    }

    /// <summary>
    /// Turns an angle and a distance from the centre into a point. The canvas has Y pointing down,
    /// so angles grow clockwise: 90 degrees is below the centre.
    /// </summary>
    private static SKPoint Polar(float degrees, float radius) =>
        new(MathF.Cos(degrees * MathF.PI / 180) * radius, MathF.Sin(degrees * MathF.PI / 180) * radius);
}
