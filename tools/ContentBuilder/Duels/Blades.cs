/*
 * Pairs the name of each duel weapon with a function that adds its shapes to a Solid. DuelModels
 * calls each function with an empty Solid and saves the result under that name. Pole and Point are
 * shared by the polearms, and Pole returns its Solid so that a head can be added in the same
 * expression. In the pairs passed to Blade, the first number runs along the weapon and the second
 * is the height, so negative heights lie on the side of the cutting edge.
 */
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.Duels;

/// <summary>The weapons of duels. Each lies along the z axis, with the hand that holds it at the origin and the cutting edge facing down.</summary>
internal static class Blades
{
    private static readonly SKColor steel = new(0xE4, 0xEC, 0xF0);

    public static readonly (string Name, Action<Solid> Build)[] All =
    [
        ("ArmGlaive", s => Pole(s, 1.2f).Blade(steel, 0.035f, (1.6f, -0.03f), (1.2f, 0.05f), (1.5f, 0.08f), (1.56f, 0.17f), (1.64f, 0.08f), (2.12f, 0.2f),
            (1.95f, -0.08f), (1.68f, -0.2f), (1.36f, -0.17f), (1.2f, -0.07f))),
        ("ArmSpear", s => Point(Pole(s, 1.55f), 1.55f)),
        ("ArmSerpent", Serpent),
        ("ArmHalberd", Halberd),
        ("ArmAxe", Axe),
        ("ArmSword", s => Sword(s, 1.35f)),
        ("ArmTwin", s => Sword(s, 1.2f)),
    ];

    /// <summary>
    /// The butt stays in place, while the collar and the tassel move with the head. With head 1.2
    /// the collar reaches from 1.1 to 1.24, across the end of the shaft.
    /// </summary>
    private static Solid Pole(Solid s, float head)
    {
        s.Strand(Palette.Shaft, new(0, 0, -1.05f, 0.032f), new(0, 0, head, 0.036f));
        s.Strand(Palette.Gold, new(0, 0, -1.22f, 0), new(0, 0, -1.02f, 0.055f));
        s.Strand(Palette.Gold, new(0, 0, head - 0.1f, 0.05f), new(0, 0, head + 0.04f, 0.065f));
        s.Strand(Palette.Cinnabar, new(0, -0.04f, head - 0.34f, 0.11f), new(0, 0, head - 0.1f, 0.04f));
        return s;
    }

    /// <summary>
    /// The first pair lies inside the outline that the other four trace. From 1.55 the tip is at
    /// 2.13.
    /// </summary>
    private static void Point(Solid s, float from) =>
        s.Blade(steel, 0.045f, (from + 0.16f, 0), (from, 0), (from + 0.16f, 0.1f), (from + 0.58f, 0), (from + 0.16f, -0.1f));

    /// <summary>Builds a spear with a wavy blade.</summary>
    private static void Serpent(Solid s) => Pole(s, 1.45f).Strand(steel, new(0, 0, 1.45f, 0.05f), new(0, 0.09f, 1.62f, 0.06f), new(0, -0.07f, 1.8f, 0.06f),
        new(0, 0.06f, 1.98f, 0.05f), new(0, 0, 2.24f, 0));

    private static void Halberd(Solid s)
    {
        Point(Pole(s, 1.55f), 1.55f);
        // The factor mirrors one crescent across the shaft, so its horns reach heights 0.32 and
        // -0.32.
        foreach (var side in (int[])[-1, 1])
            s.Blade(steel, 0.025f, (1.45f, side * 0.14f), (1.45f, 0), (1.18f, side * 0.32f), (1.45f, side * 0.22f), (1.72f, side * 0.32f));
    }

    private static void Axe(Solid s)
    {
        // The point starts at 1.4, slightly before the shaft ends at 1.45, so that the two overlap
        // without a gap.
        Point(Pole(s, 1.45f), 1.4f);
        s.Blade(steel, 0.05f, (1.35f, -0.12f), (1.26f, 0), (1.35f, 0.22f), (1.44f, 0), (1.7f, -0.36f), (1.48f, -0.47f), (1.22f, -0.47f), (1, -0.36f));
    }

    /// <summary>
    /// The length counts from the hand to the tip, without the grip behind it. At 1.35 the blade
    /// starts to taper at 1.19. Lengths must stay above 0.5, or the inner point of the blade would
    /// leave its outline.
    /// </summary>
    private static void Sword(Solid s, float length)
    {
        s.Strand(Palette.Shaft, new(0, 0, -0.2f, 0.032f), new(0, 0, 0.1f, 0.032f));
        s.Lump(Palette.Gold, new(0, 0, -0.22f), new(0.055f));
        s.Lump(Palette.Gold, new(0, 0, 0.12f), new(0.05f, 0.15f, 0.05f));
        s.Blade(steel, 0.03f, (0.5f, 0), (0.14f, 0.065f), (length - 0.16f, 0.055f), (length, 0), (length - 0.16f, -0.055f), (0.14f, -0.065f));
    }
}
