/*
 * Paints a head as a stack of SVG shapes, from the ear at the back to the beard, eyepatch or mask
 * in front. Draw is the way in and fixes the order, because later shapes cover earlier ones. It
 * sets pen.Bend, which reshapes the lower face while the skin and features are drawn, and clears
 * it before the beard. The helpers share only the pen and the look, and place their shapes by
 * fixed coordinates around an origin within the face, with x growing to the right and y downwards.
 */
using Hufu.ContentBuilder.Paint;
using SkiaSharp;

namespace Hufu.ContentBuilder.People;

/// <summary>Draws a person's face with eyes, brows and beard.</summary>
public static class Heads
{
    /// <summary>
    /// Serves both as the skin and as the clip for shadows and blush. Keep the coordinates as
    /// absolute "x,y" pairs: the pen bends a shape by finding such pairs in its text, so it would
    /// miss the single numbers of H or V and misplace relative points.
    /// </summary>
    private const string Contour =
        "M-41,-50 C-47,-36 -47,-26 -45,-14 C-43,-6 -47,2 -47,12 C-46,28 -39,45 -30,57 " +
        "C-23,67 -15,75 -6,75 C7,74 23,64 34,50 C45,37 51,16 52,-4 C54,-42 40,-74 2,-76 C-24,-76 -37,-66 -41,-50 Z";

    /// <summary>
    /// Leaves pen.Bend null whatever it was before, so a caller with a bend of its own must set it
    /// again afterwards.
    /// </summary>
    public static void Draw(Pen pen, HeroLook look)
    {
        var skin = look.Skin;
        // Mixed from the skin, so that shadows and wrinkles follow each skin color.
        var shade = Palette.Mix(skin, new SKColor(0xA8, 0x4E, 0x3A), 0.38f);
        var jaw = look.Face switch { Face.Lady => -0.20f, Face.Young => -0.10f, Face.Broad => 0.14f, _ => 0f };
        // Scales x around 0 by a share that depends on the height. Where Noise.Step gives 1, an x
        // of 40 becomes 32 for a Lady and 45.6 for a Broad face; where it gives 0, the point
        // stays. Since y never changes, the features keep their height.
        pen.Bend = p => new SKPoint(p.X * (1 + jaw * Noise.Step(-10, 70, p.Y)), p.Y);

        // The ear comes before the skin, which then covers its inner edge.
        pen.Part("M38,-12 C50,-22 62,-14 60,2 C58,18 50,26 42,22 Z", skin);
        pen.Line("M47,-6 C54,-10 56,0 49,10", shade.Darker(0.2f), 2);
        pen.Part(Contour, skin, 2.6f, 0.05f);
        // This shadow and the next reach beyond the head, to x 60 and y 90, and are cut off at the
        // contour. The pen bends the clip as well, so it still fits a narrow or broad jaw.
        pen.Tone("M60,-60 L60,90 L-16,90 C8,72 24,44 27,14 C28,-10 34,-30 60,-60 Z", shade.Fade(0.55f), Contour);
        pen.Tone("M-60,-80 L60,-80 L60,-34 C30,-42 -20,-42 -60,-32 Z", shade.Fade(0.75f), Contour);
        if (look.Face == Face.Lady)
            Blush(pen);

        Nose(pen, look, shade);
        Mouth(pen, look);
        Eyes(pen, look);
        Brows(pen, look);
        if (look.Face is Face.Old or Face.Noble)
            Lines(pen, shade, look.Face == Face.Old);
        // Beards and covers keep their drawn width on every face. Clearing the bend also keeps it
        // from distorting what the caller draws next with the same pen.
        pen.Bend = null;
        Beards(pen, look);
        if (look.Cover == Cover.Eyepatch)
            Eyepatch(pen);
        if (look.Cover == Cover.Mask)
            Mask(pen, look);
    }

    private static void Eyepatch(Pen pen)
    {
        // The strap comes first, so that the patch over the eye at x 21 hides its middle.
        pen.Line("M-42,-40 L34,4 L56,10", Pen.Ink, 4);
        pen.Part("M4,-16 C14,-20 32,-18 40,-8 C40,8 32,18 22,18 C10,16 4,2 4,-16 Z", new SKColor(0x3A, 0x2E, 0x2A), 2);
    }

    /// <summary>Draws a cloth over the nose and mouth.</summary>
    private static void Mask(Pen pen, HeroLook look)
    {
        // Drawn after the beard, so the cloth hides its upper part. The cloth ends at y 82, and a
        // Long beard, which goes down to y 220, still shows below it.
        pen.Part("M-47,10 C-30,4 -18,2 -10,6 C8,4 34,4 54,-6 C52,22 44,44 32,56 C20,70 6,80 -6,82 " +
            "C-18,80 -34,64 -42,44 C-46,32 -47,20 -47,10 Z", look.Trim.Lighter(0.08f), 2.4f);
        pen.Line("M-38,26 C-20,34 10,34 40,18 M-30,48 C-16,54 8,54 28,44", look.Trim.Darker(0.4f), 2);
    }

    private static void Blush(Pen pen)
    {
        // Must run while pen.Bend is set, or the clip below would have the unbent contour and let
        // color spill past a Lady's narrower cheeks.
        using var soft = Paints.Blur(new SKColor(0xE8, 0x5A, 0x50).Fade(0.34f), 6);
        pen.Canvas.Save();
        using (var face = pen.Path(Contour))
            pen.Canvas.ClipPath(face, antialias: true);
        // The ovals go straight to the canvas, so the bend does not move them; only the clip
        // follows the jaw.
        pen.Canvas.DrawOval(-35, 18, 11, 7, soft);
        pen.Canvas.DrawOval(27, 19, 14, 8, soft);
        pen.Canvas.Restore();
    }

    private static void Nose(Pen pen, HeroLook look, SKColor shade)
    {
        pen.Tone("M-9,-14 C-8,4 -8,16 -4,26 C-8,32 -16,32 -21,28 C-14,22 -12,0 -9,-14 Z", shade.Fade(0.8f));
        pen.Line("M-21,25 C-20,31 -13,32 -8,30", shade.Darker(0.45f), 2.4f);
        if (look.Face != Face.Lady)
            pen.Line("M-13,-12 C-17,-2 -18,6 -20,14", shade.Darker(0.15f), 1.6f);
    }

    private static void Mouth(Pen pen, HeroLook look)
    {
        if (look.Face == Face.Lady)
        {
            pen.Tone("M-24,46 C-18,41 -14,43 -12,44 C-8,41 -2,43 4,46 C-2,55 -18,56 -24,46 Z",
                new SKColor(0xC8, 0x3A, 0x38));
            pen.Line("M-23,46 C-16,48 -6,48 3,46", new SKColor(0x7A, 0x1C, 0x20), 1.6f);
            return;
        }
        var line = new SKColor(0x7A, 0x32, 0x2A);
        // With y growing downwards, the Calm corners at 44 and 41 lie above the middle at 49,
        // which gives a smile. The other line stays between 44 and 47, almost flat.
        var smile = look.Brow == Brow.Calm ? "M-27,44 C-22,48 -15,49 -10,49 C-3,49 5,47 11,41"
            : "M-27,47 C-20,45 -14,47 -11,47 C-6,45 2,46 9,44";
        pen.Line(smile, line, 2.8f);
        pen.Line("M-17,56 C-12,58 -6,58 -1,56", line.Fade(0.5f), 2.2f);
    }

    /// <summary>Draws long eyes with a heavy upper lid that rises towards the outer corner.</summary>
    private static void Eyes(Pen pen, HeroLook look)
    {
        // A larger open makes the eye taller, and lift raises its outer corner. For a Lady that
        // corner is at y -3 - 4 = -7, while the inner one is at y 0.
        var (open, lift) = look.Face switch
        {
            Face.Lady => (12f, 4f), Face.Young => (8.5f, 3f), Face.Broad => (9.5f, 1f), Face.Old =>
                (5.5f, 0f), _ => (7f, 3f),
        };
        Eye(pen, look, 21, -3, 15, open, lift);
        // The negative half mirrors the eye: inner is -27 + 11 = -16 and outer is -38, so inner is
        // again the corner next to the nose. It is also narrower, 22 wide instead of 30.
        Eye(pen, look, -27, -3, -11, open, lift);
    }

    private static void Eye(Pen pen, HeroLook look, float x, float y, float half, float open, float lift)
    {
        var inner = x - half;
        var outer = x + half;
        var white = $"M{inner},{y + 3} C{inner + half * 0.4f},{y - open} {outer - half * 0.5f},{y - open} " +
            $"{outer},{y - lift} C{outer - half * 0.5f},{y + open * 0.7f} " +
            $"{inner + half * 0.6f},{y + open * 0.7f} {inner},{y + 3} Z";
        pen.Tone(white, new SKColor(0xFB, 0xF4, 0xE8));
        // The same shift to the left for both eyes, not mirrored, so that they look in one
        // direction.
        var iris = x - 2;
        pen.Canvas.Save();
        // Lets the lids cut the iris. For an Old face the iris reaches up to y -10.4, but the
        // white stays below y -8.5, so the eye looks half closed.
        using (var clip = pen.Path(white))
            pen.Canvas.ClipPath(clip, antialias: true);
        var size = look.Face == Face.Lady ? 7.6f : 6.4f;
        pen.Dot(iris, y - 1, size, look.Eye);
        pen.Dot(iris, y - 1, size * 0.54f, Pen.Ink);
        pen.Dot(iris - 2.4f, y - 3.4f, 1.7f, SKColors.White);
        pen.Canvas.Restore();
        // Drawn after Restore, because the lid lies over the upper edge of the white and runs past
        // the outer corner, where the clip would remove it. Adding a part of half to outer extends
        // it away from the nose on both sides.
        var lid = $"M{inner - half * 0.06f},{y + 4} C{inner + half * 0.4f},{y - open - 1} " +
            $"{outer - half * 0.5f},{y - open - 1} {outer + half * 0.22f},{y - lift - 2.5f} " +
            $"C{outer - half * 0.4f},{y - open - 4.5f} {inner + half * 0.3f},{y - open - 4} " +
            $"{inner - half * 0.06f},{y + 4} Z";
        pen.Tone(lid, Pen.Ink);
        pen.Line(lid, Pen.Ink, 1.2f);
        if (look.Face == Face.Lady)
            pen.Line($"M{outer},{y - lift - 2} L{outer + half * 0.42f},{y - lift - 7}", Pen.Ink, 2.2f);
    }

    private static void Brows(Pen pen, HeroLook look)
    {
        var color = look.Brow == Brow.Bushy ? look.Hair.Lighter(0.1f) : look.Hair;
        // The first shape belongs to the eye at positive x, the second to the other. Brow.Fine has
        // no case and gets the last pair.
        var (near, far) = look.Brow switch
        {
            Brow.Sword => ("M3,-16 C14,-24 28,-31 44,-34 C32,-25 18,-17 5,-11 Z",
                "M-16,-16 C-24,-22 -34,-28 -44,-30 C-36,-22 -26,-15 -17,-11 Z"),
            Brow.Heavy => ("M1,-10 C10,-24 28,-34 45,-30 C44,-22 24,-18 6,-5 Z",
                "M-15,-10 C-22,-22 -34,-30 -46,-26 C-44,-18 -30,-16 -18,-5 Z"),
            Brow.Calm => ("M5,-18 C16,-26 30,-27 42,-22 C30,-23 18,-20 6,-14 Z",
                "M-16,-18 C-24,-25 -34,-25 -43,-20 C-34,-21 -26,-18 -17,-14 Z"),
            Brow.Bushy => ("M2,-14 C12,-28 32,-30 50,-14 C38,-20 20,-16 5,-8 Z",
                "M-15,-14 C-22,-26 -36,-28 -50,-12 C-40,-18 -28,-14 -17,-8 Z"),
            _ => ("M6,-17 C18,-25 30,-25 41,-19 C30,-22 18,-20 7,-15 Z",
                "M-17,-17 C-24,-24 -34,-24 -42,-18 C-34,-21 -26,-19 -17,-15 Z"),
        };
        pen.Tone(near, color);
        pen.Tone(far, color);
    }

    private static void Lines(Pen pen, SKColor shade, bool old)
    {
        var line = shade.Darker(0.18f).Fade(0.8f);
        pen.Line("M4,28 C12,34 16,42 15,50", line, 2);
        // A Noble face gets only the fold beside the mouth; the lines below are for old people.
        if (!old)
            return;
        pen.Line("M-30,30 C-33,36 -33,42 -31,48", line, 2);
        pen.Line("M12,10 C20,13 28,12 34,8", line, 1.8f);
        pen.Line("M-18,10 C-24,13 -30,12 -36,8", line, 1.8f);
    }

    private static void Beards(Pen pen, HeroLook look)
    {
        var hair = look.Hair;
        var shine = hair.Lighter(0.28f);
        // Beard.None has no case, so nothing is drawn for it.
        switch (look.Beard)
        {
            case Beard.Moustache:
                Moustache(pen, hair, 4);
                break;
            case Beard.Goatee:
                Moustache(pen, hair, 2);
                pen.Part("M-20,62 C-12,58 0,58 6,62 C6,78 -2,94 -10,104 C-18,92 -22,76 -20,62 Z", hair, 1.4f);
                break;
            case Beard.Strands:
                pen.Part("M-22,62 C-12,58 2,58 8,62 C10,92 4,130 -8,158 C-20,130 -26,92 -22,62 Z", hair, 1.6f);
                pen.Line("M-12,70 C-14,96 -12,122 -9,146 M-2,70 C0,96 -2,116 -6,134", shine, 1.6f);
                Strand(pen, hair);
                break;
            case Beard.Long:
                pen.Part("M-42,30 C-36,44 -32,50 -26,50 C-18,44 4,42 12,48 C26,46 38,34 46,16 C52,60 46,120 26,160 " +
                    "C16,184 2,206 -8,220 C-20,196 -36,160 -42,120 C-46,90 -46,56 -42,30 Z", hair);
                pen.Line("M-30,70 C-32,110 -24,150 -14,184 M-14,72 C-16,110 -12,150 -8,196 M4,72 C6,110 4,150 " +
                    "-2,186 " +
                    "M22,66 C26,100 20,136 10,166 M36,56 C38,84 34,108 28,128", shine, 1.8f);
                Strand(pen, hair);
                // The beard has covered the mouth that Mouth drew, so the lips are painted again
                // on top. Full does the same; Goatee and Strands begin at y 62, below the mouth.
                pen.Tone("M-20,54 C-14,51 -4,51 2,53 C-4,60 -14,60 -20,54 Z", new SKColor(0xB4, 0x55, 0x44));
                break;
            case Beard.Full:
                pen.Part("M-47,8 C-42,32 -34,44 -28,44 C-18,38 4,38 12,43 C30,40 42,20 48,-8 L58,8 L53,22 L62,36 " +
                    "L52,44 L58,60 " +
                    "L45,64 L46,82 L33,80 L30,98 L18,90 L10,108 L0,94 L-10,108 L-18,92 L-28,98 L-32,80 L-44,78 " +
                    "L-42,62 L-54,54 L-46,42 L-55,28 Z", hair);
                pen.Line("M-32,58 L-36,70 M-18,70 L-20,84 M0,72 L0,88 M16,68 L20,84 M32,56 L38,68", shine, 2);
                pen.Tone("M-22,52 C-14,48 -4,48 4,51 C-2,60 -16,61 -22,52 Z", new SKColor(0xB4, 0x55, 0x44));
                break;
        }
    }

    private static void Moustache(Pen pen, SKColor hair, float drop)
    {
        // The middle stays at y 36 and only the tips move: a drop of 4 puts them at y 54 and 52, a
        // drop of 2 at y 52 and 50.
        pen.Tone($"M-13,36 C-22,36 -30,42 -36,{50 + drop} C-28,47 -20,44 -13,42 C-2,44 8,45 20,{48 + drop} " +
            $"C12,40 0,35 -13,36 Z", hair);
    }

    private static void Strand(Pen pen, SKColor hair)
    {
        // Two locks that start together under the nose and hang down on either side of the mouth.
        // They come after the beard, so they lie on top of it.
        pen.Part("M-13,37 C-26,37 -34,48 -36,66 C-38,84 -36,98 -32,112 C-28,90 -26,60 -13,44 Z", hair, 1.2f);
        pen.Part("M-13,37 C4,37 16,46 20,64 C24,84 22,100 18,116 C12,92 6,60 -13,44 Z", hair, 1.2f);
    }
}
