/*
 * Adds hair and one headgear to the Solid in which RiderHeads has already built the head. Build
 * chooses the method by the hero's headgear, and the methods share Cap, Rim, NeckGuard and Fall.
 * The colors mostly come from the look, and the face points to positive z. The rings passed to
 * Upright go from bottom to top, each with its height, its z position, half its width and half its
 * depth. Shapes overlap on purpose, so sizes that differ only slightly decide which one is
 * visible.
 */
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.People;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.Duels;

/// <summary>Builds a rider's hair and headgear with the same shapes and colors as on the hero's portrait. Positive x is the rider's left.</summary>
internal sealed class RiderHats(HeroLook look)
{
    /// <summary>
    /// Factors for x that mirror a shape: -1 is the rider's right, 1 the left.
    /// </summary>
    private static readonly int[] sides = [-1, 1];

    public void Build(Solid s)
    {
        // Loose hair doesn't depend on the headgear. It stays behind the head and reaches down to
        // -0.4, below the neck.
        if (look.HasLooseHair)
            s.Upright(look.Hair, (-0.4f, -0.27f, 0.06f, 0.03f), (-0.1f, -0.24f, 0.17f, 0.06f), (0.25f, -0.16f, 0.19f, 0.1f));
        // The switch only picks a method, which runs once below. Kinds that aren't listed get
        // buns, so a new kind of headgear needs its own line here.
        Action<Solid> headgear = look.Headgear switch
        {
            Headgear.Helmet => Helmet,
            Headgear.Feathers => Phoenix,
            Headgear.Beast => Beast,
            Headgear.Scarf => Scarf,
            Headgear.Wrap => Wrap,
            Headgear.Turban => Turban,
            Headgear.Crown => Crown,
            Headgear.Band => Band,
            Headgear.Pins => Pins,
            Headgear.Loops => Loops,
            _ => Buns,
        };
        headgear(s);
    }

    private void Helmet(Solid s)
    {
        Cap(s);
        NeckGuard(s, look.Hat.Darker(0.15f));
        s.Strand(Palette.Gold, new(0, 0.54f, 0, 0.05f), new(0, 0.7f, 0, 0.02f));
        s.Lump(Palette.Gold, new(0, 0.43f, 0.22f), new(0.06f, 0.09f, 0.035f));
        // The plume starts at 0.66, below the tip of the spike at 0.7, so the two join. It then
        // bends back and ends in a point behind the head.
        s.Strand(look.Plume, new(0, 0.66f, 0, 0.03f), new(0, 0.8f, -0.1f, 0.085f), new(0, 0.76f, -0.34f, 0.08f), new(0, 0.56f, -0.56f, 0));
    }

    /// <summary>Builds a golden crown with three points and two long feathers.</summary>
    private void Phoenix(Solid s)
    {
        Cap(s);
        // The middle point rises to 0.88 and the outer ones only to 0.76.
        s.Strand(look.Hat, new(0, 0.46f, 0.1f, 0.09f), new(0, 0.88f, 0.02f, 0));
        foreach (var side in sides)
        {
            s.Strand(look.Hat, new(side * 0.13f, 0.44f, 0.06f, 0.08f), new(side * 0.2f, 0.76f, 0, 0));
            s.Strand(look.Plume, new(side * 0.06f, 0.6f, 0.04f, 0.025f), new(side * 0.2f, 1.02f, -0.1f, 0.035f), new(side * 0.42f, 1.18f, -0.45f, 0.03f),
                new(side * 0.56f, 1.02f, -0.85f, 0));
        }
    }

    /// <summary>Builds the head of a tiger, with its skin hanging down at the back.</summary>
    private void Beast(Solid s)
    {
        Cap(s);
        NeckGuard(s, look.Hat.Darker(0.06f));
        s.Lump(look.Hat.Lighter(0.2f), new(0, 0.45f, 0.24f), new(0.12f, 0.06f, 0.07f));
        // The muzzle is centred at z 0.24 and 0.07 deep to each side, so it ends at 0.31. The nose
        // is centred there, and half of it sticks out.
        s.Lump(Palette.Ink, new(0, 0.47f, 0.31f), new(0.035f, 0.025f, 0.02f));
        foreach (var side in sides)
        {
            s.Lump(Palette.Ink, new(side * 0.1f, 0.52f, 0.19f), new(0.03f, 0.02f, 0.02f));
            s.Lump(look.Hat, new(side * 0.18f, 0.58f, 0), new(0.075f, 0.09f, 0.05f));
        }
    }

    /// <summary>Builds the high cap of scholars and ministers, with a jade stone above the forehead.</summary>
    private void Scarf(Solid s)
    {
        // These rings replace Cap, so Rim has to be called separately. Their z falls from -0.01 to
        // -0.09, which makes the cap lean back.
        s.Upright(look.Hat, (0.36f, -0.01f, 0.235f, 0.24f), (0.54f, -0.03f, 0.22f, 0.21f), (0.72f, -0.07f, 0.205f, 0.14f), (0.79f, -0.09f, 0.12f, 0.06f));
        Rim(s);
        s.Lump(HeroLook.Jade, new(0, 0.375f, 0.24f), new(0.04f, 0.05f, 0.025f));
        Fall(s);
    }

    private void Wrap(Solid s)
    {
        Cap(s);
        // The knot reaches from 0.45 to 0.69 and so starts inside the cap, which ends at 0.56.
        s.Lump(look.Hat, new(0, 0.57f, -0.08f), new(0.12f));
        Fall(s);
    }

    /// <summary>Builds a turban: cloth that is wound around the head and tied at the back.</summary>
    private void Turban(Solid s)
    {
        s.Upright(look.Hat, (0.34f, -0.01f, 0.245f, 0.25f), (0.45f, -0.02f, 0.275f, 0.28f), (0.55f, -0.03f, 0.22f, 0.22f), (0.62f, -0.04f, 0.09f, 0.09f));
        // A darker fold around the widest part of the cloth. It is 0.28 wide against 0.275, just
        // enough to show.
        s.Upright(look.Hat.Darker(0.25f), (0.435f, -0.02f, 0.28f, 0.285f), (0.46f, -0.02f, 0.28f, 0.285f));
        s.Strand(look.Hat.Lighter(0.1f), new(0.04f, 0.44f, -0.24f, 0.05f), new(0.1f, 0.42f, -0.38f, 0.075f), new(0.14f, 0.24f, -0.46f, 0.01f));
    }

    /// <summary>Builds a hair knot in a small golden crown, held by a pin.</summary>
    private void Crown(Solid s)
    {
        Cap(s);
        s.Lump(look.Hair, new(0, 0.6f, -0.02f), new(0.1f, 0.12f, 0.1f));
        // The ring encloses the middle of the knot, so hair shows above it.
        s.Upright(Palette.Gold, (0.53f, -0.02f, 0.1f, 0.1f), (0.61f, -0.02f, 0.12f, 0.12f));
        for (var point = -1; point <= 1; point++)
            s.Strand(Palette.Gold, new(point * 0.08f, 0.59f, 0.07f, 0.035f), new(point * 0.1f, point == 0 ? 0.78f : 0.73f, 0.08f, 0));
        // The pin is longer than the crown is wide, so both ends stick out. It rises from 0.62 to
        // 0.66 and looks slightly tilted.
        s.Strand(Palette.GoldLight, new(-0.27f, 0.62f, -0.02f, 0.016f), new(0.27f, 0.66f, -0.02f, 0.016f));
    }

    /// <summary>Builds a headband with fluttering ends. The hair is tied high and falls down at the back.</summary>
    private void Band(Solid s)
    {
        Cap(s);
        s.Lump(Palette.Gold, new(0, 0.39f, 0.235f), new(0.07f, 0.05f, 0.03f));
        s.Strand(look.Hair, new(0, 0.45f, -0.14f, 0.07f), new(0, 0.5f, -0.32f, 0.09f), new(0, 0.24f, -0.45f, 0.08f), new(0, -0.16f, -0.42f, 0.01f));
        // Both ribbons start at the same point at the back, like the ends of one knot, and then
        // spread apart.
        foreach (var side in sides)
            s.Strand(look.HatBand, new(0, 0.38f, -0.22f, 0.03f), new(side * 0.14f, 0.36f, -0.44f, 0.045f), new(side * 0.22f, 0.42f, -0.66f, 0.01f));
    }

    private void Pins(Solid s)
    {
        Cap(s);
        s.Lump(look.Hair, new(0, 0.63f, -0.04f), new(0.17f, 0.13f, 0.14f));
        foreach (var side in sides)
        {
            // Each pin starts inside the hair knot, which is 0.17 wide to each side, and ends in a
            // bead at 0.35.
            s.Strand(Palette.Gold, new(side * 0.06f, 0.6f, -0.02f, 0.016f), new(side * 0.34f, 0.74f, -0.02f, 0.016f));
            s.Lump(Palette.GoldLight, new(side * 0.35f, 0.74f, -0.02f), new(0.035f));
        }

        // The two ornaments are only on the rider's left.
        s.Lump(look.Plume, new(0.19f, 0.5f, 0.06f), new(0.075f));
        s.Lump(look.Plume.Lighter(0.35f), new(0.23f, 0.4f, 0.02f), new(0.05f));
    }

    private void Loops(Solid s)
    {
        Cap(s);
        foreach (var side in sides)
        {
            // The strand rises on the outside and returns on the inside to near its start, which
            // closes the loop.
            s.Strand(look.Hair, new(side * 0.04f, 0.5f, -0.02f, 0.045f), new(side * 0.18f, 0.66f, -0.04f, 0.045f), new(side * 0.17f, 0.84f, -0.05f, 0.045f),
                new(side * 0.06f, 0.84f, -0.05f, 0.045f), new(side * 0.03f, 0.54f, -0.03f, 0.04f));
        }

        // The band hides the place where both loops leave the cap.
        s.Upright(Palette.Gold, (0.51f, -0.02f, 0.11f, 0.1f), (0.56f, -0.02f, 0.1f, 0.09f));
        s.Lump(look.Plume, new(-0.18f, 0.48f, 0.08f), new(0.07f));
    }

    private void Buns(Solid s)
    {
        Cap(s);
        foreach (var side in sides)
        {
            s.Lump(look.Hair, new(side * 0.2f, 0.56f, -0.04f), new(0.12f));
            // The ribbons start at 0.47, within the lower part of the buns, and hang down to 0.22.
            s.Strand(look.Plume, new(side * 0.22f, 0.47f, -0.02f, 0.035f), new(side * 0.28f, 0.22f, -0.04f, 0.04f));
        }
    }

    /// <summary>
    /// The lowest ring is at 0.38, within the height of Rim, so the band covers the edge of the
    /// cap.
    /// </summary>
    private void Cap(Solid s)
    {
        s.Upright(look.Hat, (0.38f, -0.01f, 0.235f, 0.24f), (0.48f, -0.01f, 0.2f, 0.21f), (0.56f, -0.01f, 0.09f, 0.1f));
        Rim(s);
    }

    /// <summary>
    /// At 0.243 the band is slightly wider than the 0.235 of the cap and therefore stays visible.
    /// </summary>
    private void Rim(Solid s) => s.Upright(look.HatBand, (0.345f, -0.01f, 0.243f, 0.25f), (0.395f, -0.01f, 0.243f, 0.25f));

    /// <summary>
    /// The guard widens downwards and moves back, to about 0.33 behind the middle. Its upper edge
    /// at 0.36 ends behind the band.
    /// </summary>
    private static void NeckGuard(Solid s, SKColor color) => s.Upright(color, (0.06f, -0.14f, 0.28f, 0.19f), (0.36f, -0.07f, 0.245f, 0.2f));

    /// <summary>Builds the end of a scarf, which hangs down at the back of the head.</summary>
    private void Fall(Solid s) => s.Upright(look.Hat.Darker(0.1f), (-0.12f, -0.3f, 0.1f, 0.025f), (0.36f, -0.22f, 0.13f, 0.035f));
}
