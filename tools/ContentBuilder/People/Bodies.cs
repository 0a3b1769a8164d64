/*
 * Draws the body in layers from back to front; a part drawn later covers the earlier ones, so the
 * order of calls matters. Draw picks one sequence by look.Dress: armour gets a cape, metal and a
 * scarf, while the other dresses share Robe and may add fur or a shawl. The path strings use one
 * coordinate system, with Y growing downwards and the clothes ending at 440. Code that changes the
 * canvas state restores it, and Shoulder sets pen.Bend back to null, because the same pen draws
 * the parts that follow.
 */
using Hufu.ContentBuilder.Paint;
using SkiaSharp;

namespace Hufu.ContentBuilder.People;

/// <summary>Draws a person's neck, clothes and armour down to the belt.</summary>
public static class Bodies
{
    /// <summary>
    /// Serves as the leather base in Armor and as the clip in Scales, so both keep the same edge.
    /// </summary>
    private const string Torso =
        "M-64,112 C-112,136 -134,190 -128,280 C-124,340 -118,390 -116,440 L136,440 C140,390 150,330 152,280 " +
        "C158,190 132,134 82,110 C40,140 -24,140 -64,112 Z";

    private const string NearShoulder =
        "M70,104 C122,92 178,118 196,178 C204,212 200,246 192,268 C160,262 130,246 112,222 C108,180 96,140 70,104 Z";

    private const string FarShoulder =
        "M-56,108 C-100,96 -148,120 -166,174 C-174,206 -172,236 -166,256 C-138,250 -112,236 -96,212 C-92,174 " +
        "-80,140 -56,108 Z";

    public static void Draw(Pen pen, HeroLook look)
    {
        // Each branch runs from back to front. The cape must precede the neck and armour, and the
        // scarf comes last to cover the collar. Robe and any undefined value take the default
        // branch.
        switch (look.Dress)
        {
            case Dress.Plate:
            case Dress.Scales:
                Cape(pen, look);
                Neck(pen, look);
                Armor(pen, look);
                Scarf(pen, look);
                break;
            case Dress.Fur:
                Neck(pen, look);
                Robe(pen, look);
                Fur(pen, look);
                break;
            case Dress.Silk:
                pen.Canvas.Save();
                // Narrows the figure to 84 percent around X = 0: the gown's right edge at 232
                // lands at about 195. Restore ends this before anything else is drawn.
                pen.Canvas.Scale(0.84f, 1);
                Neck(pen, look);
                Robe(pen, look);
                Ribbon(pen, look);
                pen.Canvas.Restore();
                break;
            default:
                Neck(pen, look);
                Robe(pen, look);
                break;
        }
    }

    /// <summary>
    /// The lower tip reaches down to 190, well below the neckline, so the clothes drawn later leave
    /// no gap under the throat.
    /// </summary>
    private static void Neck(Pen pen, HeroLook look)
    {
        var shade = Palette.Mix(look.Skin, new SKColor(0x8C, 0x3E, 0x30), 0.45f);
        pen.Part("M-24,50 C-22,80 -28,100 -50,116 L-10,190 L70,114 C46,100 40,80 40,40 Z", shade, 2.4f, 0.1f);
    }

    private static void Cape(Pen pen, HeroLook look) =>
        pen.Part("M-50,96 C-150,110 -206,190 -222,440 L250,440 C240,190 170,104 66,92 Z", look.Cloth.Darker(0.28f));

    private static void Armor(Pen pen, HeroLook look)
    {
        var leather = look.Trim.Darker(0.1f);
        pen.Part(Torso, leather);
        if (look.Dress == Dress.Scales)
            Scales(pen, look.Metal);
        else
            Plates(pen, look);
        Belt(pen, look);
        Shoulder(pen, look, FarShoulder, new SKPoint(-58, 100), -1);
        Shoulder(pen, look, NearShoulder, new SKPoint(72, 96), 1);
    }

    /// <summary>Draws scale armour: rows of small plates, each overlapping the row above.</summary>
    private static void Scales(Pen pen, SKColor metal)
    {
        // The rows run from -170 to 196.5, past both sides of the torso, so the clip trims them to
        // its outline. Restore then frees the belt and shoulders from it.
        pen.Canvas.Save();
        using (var clip = pen.Path(Torso))
            pen.Canvas.ClipPath(clip, antialias: true);
        for (var row = 0; row < 12; row++)
        {
            for (var i = -8; i <= 8; i++)
            {
                // Odd rows shift by 10.5, half the distance between plates, so that the joints
                // alternate: plate 0 sits at 8 in row 0 and at 18.5 in row 1.
                var x = i * 21 + row % 2 * 10.5f + 8;
                var y = 118 + row * 25;
                // Light falls from the left: in row 0 the value is 0.30 at X = -150, 0 at 30 and
                // -0.20 at 150. Each further row takes off 0.012. The sign selects Lighter or
                // Darker, and the minus turns a negative value into a positive amount.
                var light = 0.30f - (x + 150) / 600 - row * 0.012f;
                var color = light > 0 ? metal.Lighter(light) : metal.Darker(-light);
                using var plate = Shapes.Round(new SKRect(x - 10, y, x + 10, y + 31), 9);
                pen.Part(plate, color, 1.2f, 0.2f);
                pen.Dot(x, y + 23, 1.7f, Palette.GoldDark);
            }
        }
        pen.Canvas.Restore();
    }

    /// <summary>Draws a breastplate with a polished mirror in the middle. Such mirrors were believed to keep evil away.</summary>
    private static void Plates(Pen pen, HeroLook look)
    {
        const string breast = "M-82,146 C-40,170 60,170 106,142 C130,190 134,252 122,312 C60,336 -50,336 " +
            "-104,312 C-112,252 -108,190 -82,146 Z";
        pen.Part(breast, look.Metal, 2.6f, 0.35f);
        pen.Line("M-78,155 C-36,178 58,178 102,151", Palette.Gold, 4);
        pen.Line("M-102,304 C-48,327 58,327 120,304", Palette.Gold, 4);
        foreach (var side in (int[])[-1, 1])
        {
            // The ornaments mirror around X = 12, the center of the round mirror: side -1 starts
            // at -34 and side 1 at 58.
            var x = 12 + side * 46;
            var end = 12 + side * 88;
            pen.Line($"M{x},244 C{x + side * 8},222 {end},220 {end},240 C{end},256 {x + side * 22},254 " +
                $"{x + side * 24},242", Palette.GoldDark, 5);
            pen.Line($"M{x},244 C{x + side * 8},222 {end},220 {end},240 C{end},256 {x + side * 22},254 " +
                $"{x + side * 24},242", Palette.Gold, 3);
            pen.Line($"M{12 + side * 26},204 L{12 + side * 52},164", Palette.GoldDark, 7);
        }
        Mirror(pen, look, 12, 240, 44);
    }

    private static void Mirror(Pen pen, HeroLook look, float x, float y, float radius)
    {
        using var ring = Shapes.Circle(x, y, radius);
        pen.Part(ring, Palette.Gold, 2.4f, 0.5f);
        for (var i = 0; i < 16; i++)
        {
            // The studs sit at 0.86 of the radius, between the edge of the inner mirror at 0.7 and
            // the rim. For a radius of 44 that is 37.8, with the inner mirror ending at 30.8.
            var angle = i * MathF.Tau / 16;
            pen.Dot(x + MathF.Cos(angle) * radius * 0.86f, y + MathF.Sin(angle) * radius * 0.86f, 2.4f,
                Palette.GoldDark);
        }
        using var mirror = Shapes.Circle(x, y, radius * 0.7f);
        pen.Part(mirror, look.Metal.Lighter(0.35f), 1.4f, 0.55f);
        pen.Line($"M{x - radius * 0.46f},{y + 2} C{x - radius * 0.44f},{y - radius * 0.3f} " +
            $"{x - 8},{y - radius * 0.48f} {x + 4},{y - radius * 0.47f}",
            SKColors.White.Fade(0.85f), 3.4f);
    }

    private static void Belt(Pen pen, HeroLook look)
    {
        pen.Part("M-122,356 C-60,376 80,376 146,352 L146,396 C80,418 -60,418 -120,398 Z", look.Cloth);
        pen.Line("M-121,362 C-60,382 80,382 146,358 M-120,392 C-60,412 80,412 146,390", Palette.Gold, 3);
        using var buckle = Shapes.Round(new SKRect(-12, 362, 40, 416), 8);
        pen.Part(buckle, Palette.Gold, 2.4f, 0.5f);
        pen.Line("M2,378 L26,378 M2,389 L26,389 M2,400 L26,400", Palette.GoldDark, 3);
    }

    /// <summary>Draws a shoulder guard made of four overlapping bands with golden rims.</summary>
    private static void Shoulder(Pen pen, HeroLook look, string shape, SKPoint pivot, int side)
    {
        // Goes from the largest band to the smallest, so each smaller one lies on top and leaves
        // the lower rim of the larger one visible. The height factor runs from 1.06 down to 0.58.
        for (var i = 3; i >= 0; i--)
        {
            var size = 0.58f + i * 0.16f;
            // Pulls each point towards the pivot, where the guard is fixed. For i = 0 and the
            // pivot (72, 96), the point (192, 268) moves to about (161, 196). The function reads i
            // when it runs, so it suits only the drawing calls of its own pass.
            pen.Bend = p => new SKPoint(
                pivot.X + (p.X - pivot.X) * (0.74f + i * 0.10f), pivot.Y + (p.Y - pivot.Y) * size);
            pen.Part(shape, i % 2 == 0 ? look.Metal : look.Metal.Darker(0.12f), 2.4f, 0.3f);
            var rim = side > 0
                ? "M192,264 C160,258 132,242 114,219" : "M-165,252 C-138,246 -114,232 -98,209";
            pen.Line(rim, Palette.Gold, 5);
            pen.Line(rim, Palette.GoldLight, 1.6f);
        }
        // Left in place, the bend would also distort the scarf that follows the armour.
        pen.Bend = null;
    }

    private static void Scarf(Pen pen, HeroLook look)
    {
        pen.Part("M-30,62 C-56,84 -72,108 -66,128 C-30,160 50,162 92,126 C92,100 72,72 46,52 C46,84 " +
            "-4,104 -30,62 Z", look.Cloth);
        pen.Line("M-50,100 C-24,128 36,132 74,96 M-58,118 C-24,146 46,150 86,116 M-40,84 C-16,106 26,108 58,76",
            look.Cloth.Darker(0.35f), 2.2f);
        pen.Part("M-6,138 C-18,150 -22,170 -18,196 L2,186 L16,204 C22,176 20,152 12,138 Z",
            look.Cloth.Lighter(0.06f), 2.2f);
    }

    /// <summary>Draws a robe whose two front edges overlap. The edge from the right side of the picture is on top.</summary>
    private static void Robe(Pen pen, HeroLook look)
    {
        const string gown = "M-46,102 C-84,118 -128,130 -150,176 C-176,240 -196,330 -206,440 L232,440 " +
            "C222,330 204,236 178,170 C156,124 112,114 64,98 Z";
        pen.Part(gown, look.Cloth, 2.6f, 0.3f);
        pen.Tone("M178,170 C204,236 222,330 232,440 L150,440 C160,350 168,260 140,176 Z",
            look.Cloth.Darker(0.3f).Fade(0.6f), gown);
        pen.Line("M-112,222 C-108,290 -118,370 -128,440 M138,214 C136,290 146,370 158,440", Pen.Ink, 2.6f);
        pen.Line("M-142,200 C-160,270 -168,350 -172,440 M-90,176 C-80,230 -84,290 -92,344 M166,196 C184,270 " +
            "194,350 198,440 " +
            "M112,166 C110,226 112,290 120,344", look.Cloth.Darker(0.36f), 2.2f);
        Medallion(pen, -150, 268, 25);
        Medallion(pen, 178, 262, 27);
        // The light undergarment comes first, then the left edge, then the right edge: this order
        // produces the overlap at the chest. The sash follows last and crosses the folds that run
        // down to 440.
        pen.Part("M-40,92 L12,206 L62,90 C40,104 -14,108 -40,92 Z", new SKColor(0xF6, 0xEE, 0xDE), 2);
        pen.Part("M-52,96 C-38,140 -6,186 40,214 L34,246 C-24,214 -66,170 -82,110 Z", look.Trim);
        pen.Line("M-62,104 C-48,148 -14,194 30,220", Palette.Gold, 2.4f);
        pen.Part("M60,84 C54,160 10,250 -62,362 L-14,362 C52,270 94,190 96,102 Z", look.Trim);
        pen.Line("M68,92 C60,168 18,256 -50,360 M88,100 C82,184 42,268 -24,360", Palette.Gold, 2.4f);
        Sash(pen, look);
    }

    /// <summary>Draws a flower embroidered in gold thread.</summary>
    private static void Medallion(Pen pen, float x, float y, float radius)
    {
        using var thread = Paints.Line(Palette.Gold.Fade(0.9f), 2.4f);
        pen.Canvas.DrawCircle(x, y, radius, thread);
        pen.Canvas.DrawCircle(x, y, radius * 0.2f, thread);
        for (var i = 0; i < 5; i++)
        {
            // The quarter turn makes the first petal point up. Petals reach 0.52 + 0.3 = 0.82 of
            // the radius, so they stay inside the outer ring.
            var angle = i * MathF.Tau / 5 - MathF.PI / 2;
            pen.Canvas.DrawCircle(x + MathF.Cos(angle) * radius * 0.52f, y + MathF.Sin(angle) * radius * 0.52f,
                radius * 0.3f, thread);
        }
    }

    private static void Sash(Pen pen, HeroLook look)
    {
        pen.Part("M-196,350 C-100,374 120,376 222,348 L227,398 C120,422 -100,420 -201,400 Z", look.Trim);
        pen.Line("M-196,359 C-100,383 120,385 222,357 M-200,391 C-100,412 120,414 226,389", Palette.Gold, 2.4f);
        using var jade = Shapes.Circle(4, 395, 18);
        pen.Part(jade, HeroLook.Jade, 2.2f, 0.4f);
        pen.Dot(4, 395, 6, look.Trim.Darker(0.3f));
    }

    private static void Fur(Pen pen, HeroLook look)
    {
        var fur = new SKColor(0xE9, 0xDE, 0xCA);
        using var mantle = Shapes.Build(b =>
        {
            // Places 23 circles about 17.3 apart. With a base radius of 20 they overlap into a
            // scalloped edge. Their centers lie at Y = 204 at both ends and rise to 196 in the
            // middle.
            for (var i = 0; i <= 22; i++)
            {
                var part = i / 22f;
                var x = Noise.Lerp(-178, 202, part);
                var y = 214 - MathF.Sin(part * MathF.PI) * 18 - 20 * MathF.Abs(part - 0.5f);
                b.AddCircle(x, y, 20 + Noise.At(i, 3) * 8, SKPathDirection.Clockwise);
            }
        });
        using var collar = pen.Path(
            "M-40,78 C-120,92 -180,130 -192,214 C-130,236 -60,216 -22,190 L10,250 L48,188 " +
            "C90,216 160,236 214,212 C200,128 140,88 58,74 C48,110 -14,120 -40,78 Z");
        // One merged outline keeps the border from crossing the fur where mantle and collar
        // overlap.
        using var both = mantle.Op(collar, SKPathOp.Union);
        pen.Part(both, fur, 2.6f, 0.22f);
        for (var i = 0; i < 60; i++)
        {
            var x = Noise.At(i, 1) * 360 - 170;
            var y = 128 + Noise.At(i, 2) * 90;
            // Tests the start of a hair and a point just below its end, so hairs that would leave
            // the fur are skipped. Fewer than 60 may therefore appear.
            if (!both.Contains(x, y) || !both.Contains(x - 4, y + 16))
                continue;
            pen.Line($"M{x},{y} C{x + 1},{y + 6} {x - 1},{y + 10} {x - 4},{y + 14}",
                fur.Darker(0.28f).Fade(0.7f), 2);
        }
        pen.Part("M-30,96 C-10,124 32,122 52,92 L58,108 C36,140 -14,142 -38,112 Z", look.Trim, 2);
    }

    /// <summary>Draws a long thin shawl that hangs over both arms.</summary>
    private static void Ribbon(Pen pen, HeroLook look)
    {
        var silk = look.Trim.Lighter(0.62f);
        const string far = "M-70,112 C-120,124 -170,170 -164,226 C-160,266 -204,286 -208,334 C-212,376 -196,404 " +
            "-214,440 " +
            "L-156,440 C-150,400 -166,372 -152,336 C-138,300 -108,280 -112,226 C-114,180 -90,146 -56,128 Z";
        const string near = "M92,106 C146,118 198,164 192,222 C188,262 232,286 236,334 C240,376 222,404 240,440 " +
            "L182,440 C176,400 192,372 178,336 C164,300 136,280 140,222 C142,176 116,142 80,124 Z";
        foreach (var shape in (string[])[far, near])
        {
            pen.Part(shape, silk, 2.2f, 0.2f);
        }
        // The fold lines for both strips come after the loop, or the silk would hide them.
        pen.Line("M-84,128 C-128,150 -146,184 -142,228 C-140,276 -180,300 -184,340 C-186,380 -176,404 -188,440 " +
            "M108,124 C152,146 172,180 168,224 C166,272 206,298 210,338 C212,380 200,404 212,440",
                look.Trim.Lighter(0.2f), 2.2f);
    }
}
