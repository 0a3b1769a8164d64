/*
 * Turns the look of a hero into named body parts for DuelModels, which builds each part in its own
 * Solid and saves it as its own model. The dress decides between armour and cloth: IsArmoured
 * selects colors and adds plates to the trunk and arms. The head comes from RiderHeads, which also
 * adds the headgear. Because the parts are moved separately, each one has to keep its joint at the
 * origin, and shapes reach slightly past the joints to cover the gaps.
 */
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.People;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.Duels;

/// <summary>
/// Builds the body parts of a hero on horseback. The hero has the same face and clothes as in the portrait. Each part is built with its joint at the
/// origin. Arms lie along the z axis.
/// </summary>
internal sealed class Riders(HeroLook look)
{
    /// <summary>
    /// Only these two kinds count as armour. Fur and the others are treated as cloth.
    /// </summary>
    private bool IsArmoured => look.Dress is Dress.Plate or Dress.Scales;

    private SKColor Shell => IsArmoured ? look.Metal : look.Cloth;

    /// <summary>
    /// Each name becomes the file name of a model. The list is made anew on each read, but nothing
    /// is built until an entry is called.
    /// </summary>
    public (string Name, Action<Solid> Build)[] Pieces =>
        [("Legs", Legs), ("Trunk", Trunk), ("Head", new RiderHeads(look).Build), ("Arm", Arm), ("Forearm", Forearm), ("Cape", Cape)];

    private void Legs(Solid s)
    {
        s.Upright(look.Cloth.Darker(0.1f), (-0.12f, 0, 0.38f, 0.34f), (0.14f, 0, 0.23f, 0.19f));
        foreach (var side in (int[])[-1, 1])
        {
            // The thigh ends at the knee at (0.48, -0.24, 0.28), where the lower leg and the knee
            // cover also sit. A change to one of them must be made to all three. The legs spread
            // to make room for the horse.
            s.Strand(look.Cloth, new(side * 0.16f, 0.02f, 0, 0.16f), new(side * 0.48f, -0.24f, 0.28f, 0.125f));
            s.Lump(Shell, new(side * 0.38f, -0.1f, 0.14f), new(0.17f, 0.16f, 0.23f));
            s.Strand(look.Trim, new(side * 0.48f, -0.22f, 0.28f, 0.115f), new(side * 0.54f, -0.66f, 0.14f, 0.08f));
            s.Lump(look.Trim.Darker(0.3f), new(side * 0.55f, -0.7f, 0.22f), new(0.085f, 0.075f, 0.18f));
            s.Lump(IsArmoured ? Palette.Gold : look.Cloth, new(side * 0.5f, -0.24f, 0.32f), new(0.11f));
        }
    }

    private void Trunk(Solid s)
    {
        Slung(s);
        // Widens or narrows the body by the shape of the face. The rings at shoulder and neck
        // height aren't scaled, so arms and head fit every hero.
        var wide = look.Face switch { Face.Broad => 1.14f, Face.Lady => 0.86f, _ => 1 };
        s.Upright(look.Cloth, (0, 0, 0.22f * wide, 0.17f), (0.42f, 0.01f, 0.29f * wide, 0.2f), (0.6f, 0, 0.28f, 0.16f), (0.68f, 0, 0.1f, 0.1f));
        s.Upright(look.Trim, (0, 0, 0.245f * wide, 0.195f), (0.13f, 0, 0.26f * wide, 0.205f));
        s.Lump(Palette.Gold, new(0, 0.07f, 0.2f), new(0.08f, 0.07f, 0.04f));
        var isFur = look.Dress == Dress.Fur;
        var collar = isFur ? 0.33f : 0.21f;
        s.Upright(isFur ? Palette.Silk : look.Trim, (0.58f, 0, collar, 0.2f), (0.71f, 0, 0.16f, 0.15f));
        if (!IsArmoured)
        {
            // The first strand crosses the chest down to the waist and the second stops where it
            // meets the first, like the overlapping edges of a robe.
            s.Strand(look.Trim, new(0.15f, 0.6f, 0.15f, 0.035f), new(0, 0.38f, 0.21f, 0.035f), new(-0.12f, 0.14f, 0.17f, 0.035f));
            s.Strand(look.Trim, new(-0.15f, 0.6f, 0.15f, 0.035f), new(0, 0.38f, 0.21f, 0.035f));
            return;
        }

        var rows = look.Dress == Dress.Scales ? 4 : 2;
        for (var row = 0; row < rows; row++)
        {
            // Splits the heights from 0.15 to 0.55 evenly: two rows of 0.2 for plate, four of 0.1
            // for scales. Each row starts 0.02 wider than the one below ends (before scaling), so
            // the rows overlap like shingles. Every second row is darker.
            var (low, high) = (0.15f + 0.4f * row / rows, 0.15f + 0.4f * (row + 1) / rows);
            s.Upright(look.Metal.Darker(row % 2 * 0.12f), (low, 0.01f, (0.25f + low * 0.17f) * wide, 0.21f + low * 0.06f),
                (high, 0.01f, (0.23f + high * 0.17f) * wide, 0.19f + high * 0.06f));
        }

        s.Lump(Palette.Gold, new(0, 0.4f, 0.23f), new(0.11f, 0.11f, 0.04f));
    }

    /// <summary>Adds weapons that the hero has on the portrait but doesn't use in a duel: a bow with its quiver, a second sword, or a fan.</summary>
    private void Slung(Solid s)
    {
        // Other weapons add nothing here.
        switch (look.Weapon)
        {
            case Weapon.Bow:
                s.Strand(Palette.Shaft, new(0.3f, 1.02f, -0.2f, 0.02f), new(0.4f, 0.7f, -0.28f, 0.035f), new(0.24f, 0.36f, -0.3f, 0.04f), new(-0.1f, 0.12f, -0.28f, 0.03f));
                s.Strand(look.Trim, new(-0.08f, 0.16f, -0.26f, 0.07f), new(-0.26f, 0.7f, -0.26f, 0.08f));
                // The arrows leave the quiver at its upper end, 0.7, and spread slightly. The
                // middle one is red.
                for (var arrow = -1; arrow <= 1; arrow++)
                    s.Strand(arrow == 0 ? Palette.Cinnabar : Palette.Silk, new(-0.27f + arrow * 0.05f, 0.7f, -0.26f, 0.012f), new(-0.34f + arrow * 0.06f, 0.94f, -0.26f, 0.035f));
                break;
            case Weapon.Twin:
                // Sheath, guard and grip follow one slanted line to the left shoulder, each
                // starting where the one before ends.
                s.Strand(look.Trim, new(0, 0.2f, -0.26f, 0.04f), new(0.26f, 0.72f, -0.26f, 0.045f));
                s.Strand(Palette.Gold, new(0.26f, 0.72f, -0.26f, 0.08f), new(0.28f, 0.76f, -0.26f, 0.08f));
                s.Strand(Palette.LacquerHigh, new(0.28f, 0.76f, -0.26f, 0.03f), new(0.36f, 0.94f, -0.26f, 0.03f));
                break;
            case Weapon.Fan:
                // All feathers start at one point, and the outer ones are 0.06 shorter. The
                // remainder of -1 is -1 in C#, so comparing with 0 alternates the colors on both
                // sides.
                for (var feather = -2; feather <= 2; feather++)
                    s.Strand(feather % 2 == 0 ? Palette.Text : Palette.SilkShade, new(0.13f, 0.08f, 0.2f, 0.01f), new(0.15f + feather * 0.06f, 0.42f - Math.Abs(feather) * 0.03f, 0.25f, 0.035f));
                break;
        }
    }

    private void Arm(Solid s)
    {
        s.Lying(look.Cloth, (-0.06f, 0, 0.09f, 0.09f), (0.12f, 0, 0.11f, 0.11f), (0.4f, 0, 0.085f, 0.085f));
        if (!IsArmoured)
            return;
        // The shoulder plate is wider than the sleeve, and its golden edge is 0.005 wider still,
        // so that it shows.
        s.Lying(look.Metal, (-0.13f, 0, 0.06f, 0.06f), (-0.05f, 0, 0.14f, 0.14f), (0.16f, 0, 0.165f, 0.165f));
        s.Lying(Palette.Gold, (0.16f, 0, 0.17f, 0.17f), (0.2f, 0, 0.172f, 0.172f));
    }

    private void Forearm(Solid s)
    {
        // Armour ends in a narrow cuff, cloth in a wide sleeve. The border below is 0.01 wider
        // than either.
        var cuff = IsArmoured ? 0.075f : 0.14f;
        s.Lying(IsArmoured ? look.Trim : look.Cloth, (-0.05f, 0, 0.08f, 0.08f), (0.08f, 0, 0.095f, 0.095f), (0.26f, 0, cuff, cuff));
        s.Lying(IsArmoured ? Palette.Gold : look.Trim, (0.26f, 0, cuff + 0.01f, cuff + 0.01f), (0.3f, 0, cuff + 0.01f, cuff + 0.01f));
        // The hand begins at about 0.29, just inside the border that ends at 0.3, so no gap shows
        // at the wrist.
        s.Lump(look.Skin, new(0, 0, 0.37f), new(0.082f));
    }

    /// <summary>Builds a section of the cape. The game puts three of them together.</summary>
    private void Cape(Solid s) => s.Upright(look.Cloth.Darker(0.12f), (-0.4f, 0, 0.36f, 0.035f), (0.03f, 0, 0.28f, 0.035f));
}
