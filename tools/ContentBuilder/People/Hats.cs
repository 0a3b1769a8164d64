/*
 * Draws hair and headgear in two passes around the drawing of the head. Call Behind first, then
 * paint the head, then call Draw; both switch on look.Headgear, and a value without a case adds
 * nothing in that switch. Within a method, later parts cover earlier ones, so tails and knots
 * precede the hair or bands that hide their roots. Crop, Parting and Flower are shared, so a
 * change to one of them shows on several kinds of headgear.
 */
using Hufu.ContentBuilder.Paint;
using SkiaSharp;

namespace Hufu.ContentBuilder.People;

/// <summary>Draws hair and headgear. One part is drawn before the head and appears behind it, the other is drawn after the head.</summary>
public static class Hats
{
    /// <summary>
    /// Cap of hair for Phoenix and Scarf, which leave some of it visible. Both draw it first, and
    /// their crown or cloth then hides the top.
    /// </summary>
    private const string Crop =
        "M-44,-30 C-52,-66 -30,-98 8,-98 C48,-98 68,-66 62,-20 C61,-4 58,8 54,14 L47,10 C49,-6 48,-22 42,-34 " +
        "C20,-46 -20,-46 -44,-30 Z";

    public static void Behind(Pen pen, HeroLook look)
    {
        var hair = look.Hair;
        // Depends on the flag alone, so loose hair can go with any headgear. It comes before the
        // switch so that ribbons and plumes lie over it.
        if (look.HasLooseHair)
            pen.Part("M-46,-40 C-70,20 -64,110 -86,190 L96,210 C84,120 84,20 60,-50 Z", hair);
        // Headgear without a case here, such as Crown or Pins, keeps just the loose hair, if there
        // is any.
        switch (look.Headgear)
        {
            case Headgear.Band:
                pen.Part("M50,-40 C96,-30 120,20 116,90 C110,130 120,160 132,186 C96,184 70,160 62,110 C60,60 " +
                    "56,10 40,-20 Z", hair);
                pen.Part("M54,-46 C96,-62 130,-40 168,-64 C158,-34 130,-20 100,-24 C120,-8 146,-8 168,4 C130,16 " +
                    "84,0 52,-28 Z", look.Plume);
                break;
            case Headgear.Feathers:
                Feather(pen, "M8,-118 C20,-156 84,-172 164,-167 C210,-164 236,-146 240,-118", look.Plume);
                Feather(pen, "M-14,-120 C-22,-156 -78,-172 -144,-165 C-184,-161 -204,-142 -208,-116", look.Plume);
                break;
            case Headgear.Helmet:
                pen.Part("M14,-150 C60,-190 120,-160 124,-96 C126,-50 112,-20 122,20 C92,2 74,-30 74,-70 " +
                    "C72,-104 50,-118 14,-128 Z", look.Plume);
                pen.Line("M40,-148 C80,-150 104,-120 102,-70 M60,-130 C84,-116 90,-84 92,-44",
                    look.Plume.Darker(0.4f), 2.2f);
                break;
            case Headgear.Beast:
                pen.Part("M0,-130 C70,-170 130,-100 112,-20 C106,30 120,70 130,100 C92,88 66,50 60,0 Z",
                    new SKColor(0xF0, 0xE6, 0xD2));
                pen.Line("M50,-120 C94,-90 92,-30 88,20 M74,-100 C104,-60 98,0 106,50",
                    new SKColor(0xC0, 0xAA, 0x86), 2.4f);
                break;
        }
    }

    /// <summary>
    /// Strokes one spine three times, from wide to narrow. Ink at 19 under color at 13.5 leaves an
    /// outline of 2.75 on each side, and the light gold line of 3 forms the shaft.
    /// </summary>
    private static void Feather(Pen pen, string spine, SKColor color)
    {
        pen.Line(spine, Pen.Ink, 19);
        pen.Line(spine, color, 13.5f);
        pen.Line(spine, Palette.GoldLight, 3);
        using var path = pen.Path(spine);
        using var measure = new SKPathMeasure(path);
        // Dots begin 40 along the spine and repeat after 26: a length of 100 gives dots at 40, 66
        // and 92, and a length of 40 or less gives none. The measure covers one contour at a time,
        // so a spine should have a single M.
        for (var at = 40f; at < measure.Length; at += 26)
        {
            var here = measure.GetPosition(at);
            pen.Dot(here.X, here.Y, 4.2f, color.Darker(0.5f));
        }
    }

    public static void Draw(Pen pen, HeroLook look)
    {
        switch (look.Headgear)
        {
            case Headgear.Helmet: Helmet(pen, look); break;
            case Headgear.Feathers: Phoenix(pen, look); break;
            case Headgear.Beast: Beast(pen, look); break;
            case Headgear.Scarf: Scarf(pen, look); break;
            case Headgear.Wrap: Wrap(pen, look); break;
            case Headgear.Crown: Crown(pen, look); break;
            case Headgear.Band: Band(pen, look); break;
            case Headgear.Pins: Pins(pen, look); break;
            case Headgear.Loops: Loops(pen, look); break;
            case Headgear.Buns: Buns(pen, look); break;
            case Headgear.Turban: Turban(pen, look); break;
        }
    }

    private static void Helmet(Pen pen, HeroLook look)
    {
        // The neck guard comes first so that the bowl overlaps its top, and the brow band then
        // covers the bowl's lower edge.
        pen.Part("M40,-40 C66,-30 72,10 64,56 C58,74 46,82 36,84 C46,50 46,0 40,-40 Z", look.Hat.Darker(0.12f),
            2.6f, 0.3f);
        pen.Part("M-50,-34 C-56,-84 -24,-122 6,-124 C46,-122 72,-84 64,-26 C30,-50 -18,-52 -50,-34 Z", look.Hat,
            2.6f, 0.34f);
        pen.Line("M4,-122 C-6,-100 -10,-74 -10,-48 M6,-122 C30,-104 40,-74 42,-42", look.Hat.Darker(0.4f), 2.4f);
        pen.Part("M-55,-30 C-20,-54 34,-52 69,-22 L66,-8 C32,-36 -16,-38 -53,-15 Z", look.HatBand, 2.4f, 0.4f);
        pen.Part("M-26,-42 C-22,-62 -14,-76 -8,-84 C0,-74 6,-60 8,-44 C0,-34 -18,-32 -26,-42 Z", Palette.Gold,
            2.2f, 0.5f);
        pen.Dot(-9, -52, 6.5f, Palette.Cinnabar);
        // This socket meets the plume that Behind starts at (14, -150), so moving one requires
        // moving the other.
        pen.Part("M-4,-122 L16,-122 L12,-146 C10,-156 2,-156 0,-146 Z", Palette.Gold, 2.2f, 0.5f);
    }

    private static void Phoenix(Pen pen, HeroLook look)
    {
        pen.Part(Crop, look.Hair);
        pen.Part("M-48,-40 C-50,-74 -30,-98 -24,-128 C-14,-116 -12,-108 -8,-100 C-4,-116 0,-130 6,-144 C12,-130 " +
            "16,-114 18,-100 " +
            "C24,-108 30,-118 38,-126 C44,-98 66,-72 62,-34 C30,-56 -16,-58 -48,-40 Z", look.Hat, 2.6f, 0.45f);
        pen.Line("M-32,-56 C-30,-78 -24,-92 -22,-108 M6,-64 L6,-122 M42,-56 C42,-78 38,-92 36,-108",
            Palette.GoldDark, 2.6f);
        pen.Part("M-52,-34 C-18,-56 32,-54 66,-26 L63,-12 C30,-38 -14,-40 -50,-19 Z", look.HatBand, 2.4f);
        pen.Dot(-8, -46, 8.5f, Pen.Ink);
        pen.Dot(-8, -46, 6.5f, new SKColor(0x6A, 0xD0, 0xC0));
    }

    /// <summary>Draws a helmet in the shape of a tiger's head. The hero's face is visible in the tiger's open mouth.</summary>
    private static void Beast(Pen pen, HeroLook look)
    {
        var fur = look.Hat;
        pen.Part("M42,-40 C70,-24 74,20 62,66 C56,80 46,84 36,84 C48,50 48,0 42,-40 Z", fur.Darker(0.08f), 2.6f,
            0.3f);
        // Both ears precede the skull so that it covers their roots. Stripes, eyes and nose come
        // after it, or its fur would hide them.
        pen.Part("M-50,-98 C-62,-122 -50,-142 -32,-138 C-22,-134 -18,-124 -18,-114 Z", fur);
        pen.Part("M32,-118 C34,-138 50,-150 64,-140 C78,-128 72,-106 58,-96 Z", fur);
        pen.Part("M-54,-30 C-66,-76 -44,-122 4,-126 C56,-124 80,-80 69,-20 C32,-48 -16,-50 -54,-30 Z", fur, 2.6f,
            0.3f);
        pen.Line("M-12,-112 L14,-114 M-10,-102 L14,-103 M-12,-92 L16,-93 M2,-114 L3,-92 M-50,-86 L-34,-82 " +
            "M-54,-74 L-40,-72 " +
            "M52,-100 L40,-92 M64,-84 L50,-80 M66,-70 L54,-68", Pen.Ink, 3.6f);
        pen.Part("M-44,-64 C-34,-78 -18,-74 -12,-62 C-22,-54 -36,-54 -44,-64 Z", Palette.GoldLight, 2.4f);
        pen.Part("M14,-62 C22,-76 40,-78 52,-66 C42,-54 24,-54 14,-62 Z", Palette.GoldLight, 2.4f);
        pen.Dot(-28, -64, 4.8f, Pen.Ink);
        pen.Dot(32, -66, 5.2f, Pen.Ink);
        pen.Part("M-12,-56 C-4,-64 8,-64 14,-56 C8,-46 -6,-46 -12,-56 Z", Palette.Cinnabar, 2);
        pen.Part("M-56,-32 C-20,-56 34,-54 70,-22 L67,-8 C34,-36 -16,-38 -54,-17 Z", look.HatBand, 2.4f, 0.4f);
        // Each tooth hangs from its point, 12 wide and 17 high: (-38, -24) gives corners at X =
        // -44 and -32 and a tip at Y = -7. The Y values differ to follow the curved band.
        foreach (var (x, y) in ((float, float)[])[(-38, -24), (-14, -33), (24, -32), (46, -22)])
            pen.Part($"M{x - 6},{y} L{x + 6},{y} L{x},{y + 17} Z", new SKColor(0xFB, 0xF6, 0xEA), 1.8f, 0.1f);
    }

    private static void Scarf(Pen pen, HeroLook look)
    {
        pen.Part(Crop, look.Hair);
        // The hanging tail goes before the cloth, which hides the place where it begins. The jade
        // stone is drawn last because it sits on the band.
        pen.Part("M46,-52 C70,-40 90,0 96,70 L76,62 L66,78 C66,30 58,-10 40,-40 Z", look.Hat, 2.4f);
        pen.Part("M-46,-42 C-56,-84 -46,-124 -30,-142 C0,-156 38,-150 58,-136 C74,-104 72,-66 64,-30 C30,-54 " +
            "-16,-56 -46,-42 Z", look.Hat);
        pen.Line("M-28,-140 C-30,-110 -26,-80 -22,-54 M0,-150 C-2,-116 2,-84 4,-58 M30,-148 C30,-114 " +
            "32,-84 34,-54", look.Hat.Darker(0.35f), 3);
        pen.Part("M-50,-36 C-16,-58 32,-56 67,-26 L65,-10 C30,-38 -14,-40 -48,-20 Z", look.HatBand,
            2.4f);
        pen.Part("M-16,-50 L-4,-62 L8,-50 L-4,-36 Z", HeroLook.Jade, 2.2f, 0.4f);
    }

    private static void Wrap(Pen pen, HeroLook look)
    {
        // No hair is drawn here, unlike in Scarf, because the cloth reaches down to the band. The
        // tail comes first so that the cloth covers its upper end.
        pen.Part("M50,-40 C84,-30 104,10 110,96 L90,84 L76,104 C76,40 66,0 44,-24 Z", look.Hat.Darker(0.1f),
            2.4f);
        pen.Part("M-50,-34 C-62,-80 -34,-116 -2,-124 C10,-142 34,-146 48,-132 C56,-124 56,-112 50,-104 C70,-84 " +
            "74,-52 66,-22 " +
            "C32,-50 -18,-52 -50,-34 Z", look.Hat);
        pen.Line("M-2,-122 C14,-118 32,-112 48,-104 M-40,-66 C-20,-96 14,-104 50,-96 M-46,-50 C-14,-78 30,-80 " +
            "62,-56", look.Hat.Darker(0.4f), 2.6f);
        pen.Part("M-54,-30 C-20,-54 34,-52 69,-22 L66,-6 C32,-34 -16,-36 -52,-14 Z", look.HatBand, 2.4f, 0.45f);
        pen.Line("M-40,-28 C-10,-42 30,-40 58,-22", Palette.GoldDark, 2);
    }

    /// <summary>Draws hair that is combed up into a knot and held by a small crown.</summary>
    private static void Crown(Pen pen, HeroLook look)
    {
        // The knot comes before the scalp hair, whose upper edge covers its foot, and the golden
        // crown then closes around the knot.
        pen.Part("M-12,-92 C-18,-122 -4,-142 12,-142 C30,-142 42,-122 36,-92 Z", look.Hair);
        pen.Part("M-47,-18 C-58,-66 -34,-101 8,-103 C52,-102 71,-66 65,-16 C64,2 62,16 57,28 L47,14 C51,-4 " +
            "50,-18 44,-30 " +
            "C36,-47 20,-55 6,-52 C0,-50 -4,-46 -8,-40 C-14,-50 -24,-54 -31,-48 C-39,-42 -44,-32 -47,-18 Z",
                look.Hair);
        pen.Line("M-40,-42 C-38,-68 -20,-90 0,-99 M-22,-54 C-18,-74 -6,-90 6,-99 M14,-55 C20,-72 20,-88 16,-99 " +
            "M38,-42 C46,-62 38,-86 24,-99 M58,-22 C62,-56 48,-84 32,-97", look.Hair.Lighter(0.3f), 2);
        pen.Part("M-16,-96 C-22,-116 -16,-138 -10,-150 C-2,-140 4,-142 10,-158 C18,-142 24,-140 34,-150 C40,-134 " +
            "44,-114 38,-96 Z",
            Palette.Gold, 2.6f, 0.5f);
        // The pin crosses in front of the crown. Ink at 9 under gold at 5 leaves an outline of 2
        // on each side, and the red stone follows because it sits on the pin.
        pen.Line("M-46,-118 L72,-130", Pen.Ink, 9);
        pen.Line("M-46,-118 L72,-130", Palette.GoldLight, 5);
        pen.Dot(11, -120, 7.5f, Pen.Ink);
        pen.Dot(11, -120, 5.5f, Palette.Cinnabar);
    }

    private static void Band(Pen pen, HeroLook look)
    {
        pen.Part("M-46,-26 C-58,-70 -34,-108 10,-108 C54,-106 72,-66 64,-16 C62,0 60,16 56,26 L47,14 C50,-6 " +
            "48,-22 42,-34 " +
            "C30,-50 22,-58 14,-64 C10,-54 0,-44 -12,-40 C-14,-48 -14,-54 -12,-60 C-24,-54 -36,-42 -46,-26 Z",
                look.Hair);
        pen.Line("M10,-104 C34,-98 52,-76 56,-44 M0,-104 C-22,-98 -36,-80 -42,-56", look.Hair.Lighter(0.28f), 2.4f);
        // The band follows the hair and its light strands, and the golden plate follows the band,
        // because each lies on top of the one before. The ponytail and ribbon come from Behind.
        pen.Part("M-50,-46 C-16,-70 32,-68 66,-40 L65,-24 C32,-52 -14,-54 -49,-30 Z", look.HatBand, 2.4f);
        pen.Part("M-20,-60 C-10,-72 4,-72 14,-60 C8,-44 -12,-42 -20,-60 Z", Palette.Gold, 2.2f, 0.5f);
    }

    /// <summary>Draws a lady's hair, parted in the middle.</summary>
    private static void Parting(Pen pen, HeroLook look)
    {
        // Pins, Loops and Buns call this after drawing their knots, so that this hair covers the
        // roots. The space between the two halves stays open for the face and the red mark on the
        // forehead.
        pen.Part("M-47,-14 C-58,-66 -34,-104 10,-104 C54,-104 72,-60 63,-10 C62,14 66,44 60,74 C52,50 50,20 46,-6 " +
            "C42,-40 24,-62 -4,-70 C-22,-60 -40,-40 -47,-14 Z", look.Hair);
        pen.Line("M-4,-70 C20,-88 44,-74 54,-40 M-6,-74 C-26,-78 -40,-60 -46,-38", look.Hair.Lighter(0.26f), 2.2f);
        pen.Tone("M-8,-44 C-4,-52 0,-44 -2,-38 C-4,-32 -12,-36 -8,-44 Z", Palette.Cinnabar);
    }

    /// <summary>Draws a high hair knot with two long pins and flowers.</summary>
    private static void Pins(Pen pen, HeroLook look)
    {
        pen.Part("M-20,-84 C-60,-96 -64,-140 -34,-154 C-18,-176 24,-180 40,-156 C72,-146 76,-100 " +
            "42,-84 Z", look.Hair);
        Parting(pen, look);
        pen.Line("M-36,-130 C-22,-150 10,-158 34,-142 M-30,-112 C-8,-128 24,-130 48,-116",
            look.Hair.Lighter(0.26f), 2.2f);
        pen.Line("M-84,-150 L-26,-118 M90,-150 L40,-118", Pen.Ink, 8);
        pen.Line("M-84,-150 L-26,-118 M90,-150 L40,-118", Palette.Gold, 4.6f);
        // The ornaments repeat the outer ends of the pins, (-84, -150) and (90, -150), so the two
        // must change together. A chain runs from -142 to -104, and the bead at -100 finishes it.
        foreach (var x in (float[])[-84, 90])
        {
            pen.Dot(x, -150, 8, Pen.Ink);
            pen.Dot(x, -150, 6, Palette.GoldLight);
            pen.Line($"M{x},-142 L{x},-104", Palette.Gold, 2.4f);
            pen.Dot(x, -100, 5.5f, look.Trim.Lighter(0.2f));
        }
        Flower(pen, 46, -94, 19, look.Plume);
        Flower(pen, 64, -72, 13, look.Plume.Lighter(0.35f));
    }

    /// <summary>Draws two tall loops of hair, held by a golden comb.</summary>
    private static void Loops(Pen pen, HeroLook look)
    {
        // The loops are thick strokes instead of filled shapes, so their holes stay open. Ink at
        // 23 under hair at 18 leaves an outline of 2.5 on each side.
        const string loops = "M-4,-98 C-46,-106 -54,-150 -28,-154 C-4,-154 -2,-122 2,-100 " +
            "M16,-100 C18,-122 22,-158 48,-156 C74,-150 62,-106 24,-96";
        pen.Line(loops, Pen.Ink, 23);
        pen.Line(loops, look.Hair, 18);
        pen.Line(loops, look.Hair.Lighter(0.26f), 2);
        Parting(pen, look);
        // Parting has already hidden the open ends of the loops, and the comb then covers the
        // seam.
        pen.Part("M-18,-92 C-10,-116 30,-118 40,-94 C24,-104 0,-104 -18,-92 Z", Palette.Gold, 2.2f, 0.5f);
        pen.Dot(11, -106, 5, look.Plume);
        Flower(pen, -40, -82, 14, look.Plume);
    }

    /// <summary>Draws two round buns of hair with ribbons.</summary>
    private static void Buns(Pen pen, HeroLook look)
    {
        foreach (var x in (float[])[-42, 58])
        {
            // The sign turns the ribbon outwards: the bun at -42 gives -1 and a ribbon corner at
            // -68, and the bun at 58 gives 1 and a corner at 84.
            var side = MathF.Sign(x);
            using var bun = Shapes.Circle(x, -108, 27);
            pen.Part(bun, look.Hair);
            pen.Line($"M{x - 14},-112 C{x - 6},-124 {x + 8},-124 {x + 14},-112", look.Hair.Lighter(0.26f), 2.2f);
            pen.Part($"M{x - 8},-86 L{x + 8},-86 L{x + side * 26},-30 L{x + side * 14},-38 " +
                $"L{x + side * 6},-26 Z", look.Plume, 2.2f);
        }
        Parting(pen, look);
        pen.Line("M-34,-86 C-16,-98 34,-100 52,-84", Palette.Gold, 4.5f);
    }

    /// <summary>
    /// Sets five petals around the center, the first at the top because 1.57 is about a quarter
    /// turn. For a size of 19 they have a radius of 8.7 at a distance of 10.5, so neighbors
    /// overlap, and the dot covers the middle.
    /// </summary>
    private static void Flower(Pen pen, float x, float y, float size, SKColor color)
    {
        for (var i = 0; i < 5; i++)
        {
            var angle = i * MathF.Tau / 5 - 1.57f;
            using var petal = Shapes.Circle(
                x + MathF.Cos(angle) * size * 0.55f, y + MathF.Sin(angle) * size * 0.55f, size * 0.46f);
            pen.Part(petal, color, 1.6f, 0.2f);
        }
        pen.Dot(x, y, size * 0.24f, Palette.GoldLight);
    }

    private static void Turban(Pen pen, HeroLook look)
    {
        // The hair hangs at the back and goes first, so the cloth covers its root. The folds need
        // the cloth beneath them, and the lighter loose end comes last because it sticks out over
        // the right edge.
        pen.Part("M44,-30 C66,-10 84,40 74,110 C60,90 50,40 40,0 Z", look.Hair, 2.4f);
        pen.Part("M-52,-28 C-66,-76 -40,-112 4,-118 C50,-118 80,-78 68,-18 C34,-46 -16,-50 -52,-28 Z", look.Hat);
        pen.Line("M-50,-52 C-20,-90 30,-98 66,-62 M-44,-78 C-16,-104 26,-110 56,-88 M-50,-36 " +
            "C-10,-66 36,-68 68,-36", look.Hat.Darker(0.36f), 3);
        pen.Part("M54,-60 C80,-80 104,-60 112,-30 C96,-36 84,-34 74,-24 Z", look.Hat.Lighter(0.1f), 2.4f);
    }
}
