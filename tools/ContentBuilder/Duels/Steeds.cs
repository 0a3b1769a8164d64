/*
 * Pairs the name of each body part with an action that adds its geometry to a Solid, so nothing is
 * built until a caller runs the action. The parts are mainly rows of oval rings from Shaping,
 * which must stay sorted by Z for Lying and by Y for Upright. The head points towards positive Z
 * and the tail towards negative Z.
 */
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.Duels;

/// <summary>The body parts of a war horse. Each is built with its joint at the origin.</summary>
internal static class Steeds
{
    private static readonly SKColor hoof = new(0x3A, 0x30, 0x30);
    private static readonly SKColor leather = new(0x5A, 0x34, 0x24);

    /// <summary>
    /// Thigh and Shank are symmetric in X and have no left or right version. Their top rings lie
    /// above Y 0, so the joint is inside the shape and not at its end.
    /// </summary>
    public static (string Name, Action<Solid> Build)[] Pieces(SKColor coat, SKColor hair) =>
    [
        ("Body", s => Body(s, coat)),
        ("Cloth", Cloth),
        ("Neck", s => Neck(s, coat, hair)),
        ("Tail", s => s.Lying(hair, (-1.05f, -0.2f, 0.01f, 0.02f), (-0.75f, -0.06f, 0.08f, 0.13f), (-0.35f, 0.05f, 0.1f, 0.14f), (0.05f, 0, 0.05f, 0.05f))),
        ("Thigh", s => s.Upright(coat, (-0.58f, 0, 0.075f, 0.085f), (-0.3f, 0, 0.11f, 0.15f), (0, 0, 0.16f, 0.25f), (0.28f, 0, 0.08f, 0.16f))),
        ("Shank", s => Shank(s, coat, hair)),
    ];

    private static void Body(Solid s, SKColor coat)
    {
        s.Lying(coat, (-1.08f, 0.12f, 0.14f, 0.16f), (-0.92f, 0.08f, 0.34f, 0.36f), (-0.55f, 0.04f, 0.41f, 0.44f), (0, -0.02f, 0.38f, 0.41f),
            (0.55f, 0.02f, 0.39f, 0.47f), (0.88f, 0.04f, 0.3f, 0.38f), (1.02f, 0.04f, 0.14f, 0.2f));
        // The middle of the saddle reaches from Y 0.34 to 0.54. Its underside sinks into the
        // trunk, whose top is at 0.39 for Z 0, and its seat still rises above the top of the cloth
        // at 0.47.
        s.Lying(leather, (-0.44f, 0.56f, 0.2f, 0.12f), (-0.3f, 0.44f, 0.24f, 0.1f), (0.2f, 0.44f, 0.22f, 0.1f), (0.34f, 0.56f, 0.12f, 0.12f));
        foreach (var side in (int[])[-1, 1])
        {
            s.Strand(Palette.Cinnabar, new(side * 0.37f, 0.2f, 0.42f, 0.04f), new(side * 0.33f, 0.04f, 0.86f, 0.04f), new(0, -0.04f, 1.05f, 0.04f));
            s.Strand(Palette.Cinnabar, new(side * 0.36f, 0.28f, -0.5f, 0.035f), new(side * 0.33f, 0.2f, -0.92f, 0.035f), new(0, 0.18f, -1.1f, 0.035f));
            s.Lump(Palette.Gold, new(side * 0.36f, 0, 0.84f), new(0.07f));
            s.Lump(Palette.Gold, new(side * 0.39f, 0.2f, -0.8f), new(0.06f));
            s.Strand(Palette.CinnabarLight, new(side * 0.41f, 0.16f, -0.8f, 0.02f), new(side * 0.45f, -0.12f, -0.84f, 0.06f));
        }

        // Lies on the center line, so the loop would add it twice. It covers the point where both
        // halves of the chest strap meet.
        s.Lump(Palette.Gold, new(0, -0.06f, 1.07f), new(0.09f));
        s.Strand(Palette.CinnabarLight, new(0, -0.12f, 1.07f, 0.03f), new(0, -0.44f, 1.04f, 0.1f));
    }

    /// <summary>Builds the cloth on the horse's back. It is white, because the game tints it in the color of the rider's side.</summary>
    private static void Cloth(Solid s) =>
        s.Lying(SKColors.White, (-0.56f, 0.03f, 0.46f, 0.48f), (0, 0, 0.45f, 0.47f), (0.42f, 0.03f, 0.43f, 0.49f));

    private static void Neck(Solid s, SKColor coat, SKColor hair)
    {
        s.Upright(coat, (-0.25f, -0.06f, 0.27f, 0.36f), (0.15f, 0.1f, 0.22f, 0.33f), (0.5f, 0.3f, 0.15f, 0.23f), (0.8f, 0.48f, 0.12f, 0.16f));
        for (var i = 0; i < 6; i++)
        {
            // Follows the rear edge of the neck. At Y 0.15 that edge is at Z 0.1 - 0.33 = -0.23,
            // and the first blade is thickest at Z -0.2.
            var (y, z) = (0.16f + i * 0.14f, -0.2f + i * 0.115f);
            s.Blade(hair, 0.07f, (z, y), (z + 0.13f, y + 0.12f), (z - 0.3f, y + 0.16f), (z - 0.02f, y - 0.14f));
        }

        // Applies until the method ends, so all later coordinates are relative to the head. The
        // neck and mane must be added before it.
        using var head = s.At(0, 0.78f, 0.48f, tilt: 38);
        s.Lying(coat.Lighter(0.05f), (-0.14f, 0, 0.08f, 0.1f), (0.04f, -0.03f, 0.155f, 0.2f), (0.28f, -0.02f, 0.13f, 0.16f), (0.54f, 0, 0.09f, 0.1f));
        s.Lying(coat.Darker(0.35f), (0.52f, 0, 0.095f, 0.105f), (0.64f, -0.01f, 0.1f, 0.11f), (0.71f, -0.01f, 0.06f, 0.07f));
        s.Lying(Palette.Cinnabar, (0.42f, -0.008f, 0.122f, 0.142f), (0.47f, -0.005f, 0.116f, 0.13f));
        s.Lying(Palette.Gold, (0, 0.15f, 0.09f, 0.04f), (0.16f, 0.15f, 0.08f, 0.04f), (0.42f, 0.11f, 0.03f, 0.03f));
        foreach (var side in (int[])[-1, 1])
        {
            s.Strand(coat, new(side * 0.09f, 0.1f, -0.04f, 0.055f), new(side * 0.12f, 0.3f, -0.2f, 0));
            s.Lump(Palette.Ink, new(side * 0.135f, 0.05f, 0.17f), new(0.03f, 0.035f, 0.045f));
            s.Strand(leather, new(side * 0.12f, -0.04f, 0.48f, 0.016f), new(side * 0.25f, -0.42f, -0.05f, 0.016f), new(side * 0.2f, -0.72f, -0.6f, 0.016f));
        }
    }

    private static void Shank(Solid s, SKColor coat, SKColor hair)
    {
        s.Upright(Palette.Mix(coat, hair, 0.3f), (-0.45f, 0.01f, 0.075f, 0.085f), (-0.34f, 0, 0.052f, 0.058f), (-0.08f, 0, 0.058f, 0.066f), (0.05f, 0, 0.082f, 0.09f));
        // The top ring has the same center as the lowest ring of the leg but is 0.005 larger, so
        // the hoof encloses the end of the leg.
        s.Upright(hoof, (-0.56f, 0.03f, 0.1f, 0.115f), (-0.45f, 0.01f, 0.08f, 0.09f));
    }
}
