/*
 * Draws weapons as vector shapes in two passes around the body. Portrait calls Behind before the
 * body and Before after it, so poles, swords and the bow are partly covered while the fan covers
 * the chest. The methods for single weapons draw upright around x = 0, and Tilted moves and turns
 * the canvas for them. Within a weapon, later parts cover the joints of earlier ones, so the order
 * of the calls matters.
 */
using Hufu.ContentBuilder.Paint;
using SkiaSharp;

namespace Hufu.ContentBuilder.People;

/// <summary>Draws the weapon that a person carries over the shoulder, or the fan in front of the chest.</summary>
public static class Weapons
{
    /// <summary>
    /// None and Fan match no case, so nothing is drawn here for them. The fan is left to Before.
    /// </summary>
    public static void Behind(Pen pen, HeroLook look)
    {
        switch (look.Weapon)
        {
            case Weapon.Glaive: Tilted(pen, 24, () => Glaive(pen)); break;
            case Weapon.Halberd: Tilted(pen, 24, () => Halberd(pen)); break;
            case Weapon.Spear: Tilted(pen, 24, () => Spear(pen)); break;
            case Weapon.Serpent: Tilted(pen, 24, () => Serpent(pen)); break;
            case Weapon.Axe: Tilted(pen, 24, () => Axe(pen)); break;
            case Weapon.Sword: Tilted(pen, 32, () => Hilt(pen)); break;
            case Weapon.Bow: Tilted(pen, 20, () => Bow(pen)); break;
            // Two hilts with opposite angles cross at the shared turning point, and the second
            // lies on top.
            case Weapon.Twin:
                Tilted(pen, 34, () => Hilt(pen));
                Tilted(pen, -34, () => Hilt(pen));
                break;
        }
    }

    /// <summary>Draws a rotated weapon.</summary>
    /// <param name="draw">Draws the weapon upright, with its tip at y = -330.</param>
    private static void Tilted(Pen pen, float degrees, Action draw)
    {
        pen.Canvas.Save();
        // The move comes before the turn, so the weapon turns around its own origin, which lands
        // at 18,150. With 24 degrees, a tip at 0,-330 ends near 152,-151, up and to the right of
        // the head's centre.
        pen.Canvas.Translate(18, 150);
        pen.Canvas.RotateDegrees(degrees);
        draw();
        // Restoring the canvas keeps the turn away from the next weapon and from the body.
        pen.Canvas.Restore();
    }

    private static void Pole(Pen pen, float top)
    {
        pen.Part($"M-6,{top} L6,{top} L6,300 L-6,300 Z", Palette.Shaft, 2.2f, 0.4f);
        // Gold rings start 20 below the top and stop before y = 0. For top = -190 they are at
        // -170, -124, -78 and -32.
        for (var y = top + 20; y < 0; y += 46)
            pen.Line($"M-6,{y} L6,{y}", Palette.Gold, 4);
    }

    /// <summary>
    /// The tassel is 18 wide where it is tied at y, and its longest strands end at y + 66.
    /// </summary>
    private static void Tassel(Pen pen, float y, SKColor color)
    {
        pen.Part($"M-9,{y} C-26,{y + 20} -30,{y + 44} -22,{y + 62} L-12,{y + 50} L-4,{y + 66} L4,{y + 52} " +
            $"L13,{y + 66} L20,{y + 52} C28,{y + 40} 24,{y + 18} 9,{y} Z",
            color, 2);
    }

    private static void Glaive(Pen pen)
    {
        Pole(pen, -190);
        pen.Part("M-9,-184 C-40,-214 -66,-262 -52,-350 C-34,-330 -24,-318 -12,-312 L-16,-334 C4,-300 14,-240 " +
            "9,-184 Z", Palette.Steel, 2.4f, 0.35f);
        pen.Line("M-44,-326 C-50,-270 -34,-224 -8,-194", SKColors.White.Fade(0.9f), 3);
        pen.Part("M-13,-196 L13,-196 L11,-176 L-11,-176 Z", Palette.Gold, 2);
        // The tassel starts 2 above the collar's lower edge, so no bare pole shows between them.
        Tassel(pen, -178, Palette.Cinnabar);
    }

    private static void Halberd(Pen pen)
    {
        // The pole starts at -220 and the blade ends at -214, so they overlap by 6 and the blade
        // hides the pole's end.
        Pole(pen, -220);
        pen.Part("M0,-350 C10,-310 11,-270 8,-214 L-8,-214 C-11,-270 -10,-310 0,-350 Z", Palette.Steel, 2.4f, 0.3f);
        pen.Part("M-8,-262 L-30,-262 C-34,-286 -44,-304 -60,-316 C-64,-270 -62,-220 -46,-188 C-38,-204 -32,-214 " +
            "-30,-228 L-8,-228 Z", Palette.Steel, 2.4f, 0.3f);
        pen.Part("M8,-262 L26,-262 C30,-282 38,-296 50,-306 C54,-268 52,-226 40,-198 C34,-210 28,-218 26,-228 " +
            "L8,-228 Z", Palette.Steel, 2.4f, 0.3f);
        Tassel(pen, -208, new SKColor(0xE9, 0xDE, 0xCA));
    }

    private static void Spear(Pen pen)
    {
        Pole(pen, -220);
        pen.Part("M0,-356 C18,-320 20,-280 8,-226 L-8,-226 C-20,-280 -18,-320 0,-356 Z", Palette.Steel, 2.4f, 0.35f);
        pen.Line("M0,-340 L0,-232", Palette.Steel.Darker(0.4f), 2.4f);
        // The blade ends at -226 but the pole starts at -220. The tassel is drawn last from -226
        // down and covers the joint.
        Tassel(pen, -226, Palette.Cinnabar);
    }

    private static void Serpent(Pen pen)
    {
        Pole(pen, -200);
        pen.Part("M-2,-362 C-20,-346 -18,-330 -4,-316 C10,-302 8,-290 -6,-276 C-20,-262 -18,-246 -8,-200 L8,-200 " +
            "C4,-240 2,-250 12,-264 C28,-282 26,-298 12,-314 C0,-328 0,-344 -2,-362 Z", Palette.Steel, 2.4f, 0.35f);
        // Blade and pole meet exactly at -200. The collar from -204 to -184 hides that seam.
        pen.Part("M-14,-204 L14,-204 L10,-184 L-10,-184 Z", Palette.Gold, 2);
        Tassel(pen, -186, new SKColor(0x2A, 0x2A, 0x30));
    }

    private static void Axe(Pen pen)
    {
        Pole(pen, -240);
        pen.Part("M0,-352 C10,-320 11,-290 8,-236 L-8,-236 C-11,-290 -10,-320 0,-352 Z", Palette.Steel, 2.4f, 0.3f);
        pen.Part("M8,-292 L34,-318 C70,-292 74,-216 42,-176 C36,-200 24,-218 8,-226 Z", Palette.Steel, 2.4f, 0.35f);
        pen.Line("M40,-306 C62,-282 64,-226 44,-192", SKColors.White.Fade(0.9f), 3);
        pen.Part("M-8,-276 L-40,-258 L-8,-242 Z", Palette.Steel, 2.4f, 0.3f);
        Tassel(pen, -212, Palette.Cinnabar);
    }

    private static void Hilt(Pen pen)
    {
        pen.Part("M-8,-210 L8,-210 L8,-120 L-8,-120 Z", new SKColor(0x2E, 0x3A, 0x52), 2.4f);
        pen.Line("M-8,-196 L8,-184 M-8,-176 L8,-164 M-8,-156 L8,-144 M-8,-136 L8,-126", Palette.Gold, 2.6f);
        pen.Part("M-14,-228 C-8,-240 8,-240 14,-228 L10,-208 L-10,-208 Z", Palette.Gold, 2.4f, 0.5f);
        // The guard is drawn after the grip and covers its lower end at -120. The dark part below
        // starts at -104, where the guard ends.
        pen.Part("M-34,-122 C-16,-132 16,-132 34,-122 L26,-104 L-26,-104 Z", Palette.Gold, 2.4f, 0.5f);
        pen.Part("M-12,-104 L12,-104 L12,100 L-12,100 Z", Palette.Shaft, 2.4f);
    }

    private static void Bow(Pen pen)
    {
        // The same curve is drawn twice: 17 wide in ink, then 11 wide in brown, which leaves an
        // ink edge of 3 on both sides.
        pen.Line("M-30,-300 C60,-240 70,-120 64,-60 C60,40 40,100 -30,160", Pen.Ink, 17);
        pen.Line("M-30,-300 C60,-240 70,-120 64,-60 C60,40 40,100 -30,160", new SKColor(0x9C, 0x4A, 0x2C), 11);
        pen.Line("M-30,-300 C-8,-286 10,-268 22,-250", Palette.Gold, 11);
        pen.Line("M-30,-300 L-30,160", new SKColor(0xF3, 0xE9, 0xD2), 2.4f);
        for (var i = 0; i < 4; i++)
        {
            // The four arrows start at x = -90, -73, -56 and -39. Their shafts run at x + 7, the
            // middle of the feathers.
            var x = -90 + i * 17;
            pen.Part($"M{x},-210 L{x + 7},-232 L{x + 14},-210 L{x + 12},-168 L{x + 2},-168 Z",
                i % 2 == 0 ? Palette.Silk : Palette.Cinnabar, 1.8f);
            pen.Line($"M{x + 7},-170 L{x + 7},-90", Palette.Shaft, 4);
        }
    }

    public static void Before(Pen pen, HeroLook look)
    {
        // Other weapons have already been drawn by Behind.
        if (look.Weapon != Weapon.Fan)
            return;
        pen.Canvas.Save();
        pen.Canvas.Translate(-112, 330);
        pen.Canvas.RotateDegrees(-24);
        // Nine feathers spread from -60 to 60 degrees. The inner Save and Restore make each angle
        // count from the fan's axis; without them the turns would add up.
        for (var i = -4; i <= 4; i++)
        {
            pen.Canvas.Save();
            pen.Canvas.RotateDegrees(i * 15);
            // The shade grows from 0 at the middle feather to 0.08 at the outer ones, which keeps
            // neighbours apart.
            var white = new SKColor(0xF7, 0xF3, 0xEA).Darker(MathF.Abs(i) * 0.02f);
            pen.Part("M-5,-20 C-26,-70 -22,-126 0,-158 C22,-126 26,-70 5,-20 Z", white, 2, 0.14f);
            pen.Line("M0,-28 L0,-140", new SKColor(0xC6, 0xB8, 0x9C), 1.8f);
            pen.Tone("M-9,-132 C-6,-146 -3,-152 0,-158 C3,-152 6,-146 9,-132 C4,-140 -4,-140 -9,-132 Z",
                new SKColor(0x3C, 0x4A, 0x52));
            pen.Canvas.Restore();
        }
        // The handle comes after the feathers so that it covers their lower ends.
        pen.Part("M-14,-30 C-8,-40 8,-40 14,-30 L6,0 L6,84 L-6,84 L-6,0 Z", Palette.Gold, 2.4f, 0.5f);
        pen.Canvas.Restore();
    }
}
