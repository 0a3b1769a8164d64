/*
 * Models a weapon as a few tapered bars laid out along the line from the hand in the given
 * direction. Build works out a second axis across the weapon and picks a case; pole weapons first
 * get a shared shaft from Pole, then their own steel, often from Point. Distances are multiples of
 * the direction vector, so that vector must have length 1 or the weapon stretches. Champions holds
 * a pair of swords by calling Build twice with Sword, as a weapon without a case here adds
 * nothing.
 */
using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.People;
using SkiaSharp;

namespace Hufu.ContentBuilder.Solids;

/// <summary>Builds the weapons of figures. A weapon is built at the position of the hand that holds it, and points in a given direction.</summary>
public static class Arms
{
    public static void Build(Solid s, Weapon weapon, Vector3 hand, Vector3 way, SKColor cloth)
    {
        // The axis for blades and edges. A weapon pointing straight up gets (0, 0, -1), and one
        // pointing forward along Z gets (0, 1, 0). The direction must not run along X, because the
        // cross product would then be zero and could not be normalized.
        var side = Vector3.Normalize(Vector3.Cross(way, Vector3.UnitX));
        switch (weapon)
        {
            case Weapon.Glaive:
                Pole(s, hand, way, cloth);
                s.Ink();
                for (var i = 0; i < 4; i++)
                {
                    // Neighbouring pieces share a joint, since piece i ends where piece i + 1
                    // starts. Only the last one narrows to 0.02, which forms the tip.
                    s.Bar(Blade(hand, way, side, i), Blade(hand, way, side, i + 1), 0.15f - i * 0.012f,
                        i == 3 ? 0.02f : 0.14f - i * 0.012f, Palette.Steel, 4);
                }
                break;
            case Weapon.Halberd:
                Pole(s, hand, way, cloth);
                Point(s, hand + way * 1.5f, way, 0.6f);
                foreach (var turn in (int[])[-1, 1])
                {
                    s.Ink();
                    s.Bar(hand + way * 1.5f + side * turn * 0.1f, hand + way * 1.62f + side * turn * 0.42f, 0.12f, 0.2f, Palette.Steel, 4);
                }
                break;
            case Weapon.Axe:
                Pole(s, hand, way, cloth);
                Point(s, hand + way * 1.5f, way, 0.4f);
                s.Ink();
                s.Bar(hand + way * 1.4f, hand + way * 1.4f + side * 0.5f, 0.1f, 0.36f, Palette.Steel, 4);
                break;
            case Weapon.Serpent:
                Pole(s, hand, way, cloth);
                s.Ink();
                s.Bar(hand + way * 1.45f, hand + way * 1.65f + side * 0.12f, 0.08f, 0.1f, Palette.Steel, 4);
                s.Bar(hand + way * 1.65f + side * 0.12f, hand + way * 1.85f - side * 0.1f, 0.1f, 0.09f, Palette.Steel, 4);
                s.Bar(hand + way * 1.85f - side * 0.1f, hand + way * 2.15f, 0.09f, 0, Palette.Steel, 4);
                break;
            case Weapon.Spear:
                Pole(s, hand, way, cloth);
                Point(s, hand + way * 1.5f, way, 0.55f);
                break;
            case Weapon.Sword:
                s.Ink();
                s.Bar(hand - way * 0.16f, hand + way * 0.12f, 0.05f, 0.14f, Palette.Gold, 6);
                s.Bar(hand + way * 0.12f, hand + way * 1.1f, 0.09f, 0.07f, Palette.Steel, 4);
                s.Bar(hand + way * 1.1f, hand + way * 1.28f, 0.07f, 0, Palette.Steel, 4);
                break;
            case Weapon.Bow:
                Bow(s, hand);
                break;
            case Weapon.Fan:
                s.Ink();
                for (var i = -3; i <= 3; i++)
                {
                    // Normalizing makes the seven feathers equally long; without it the outer
                    // ones, which lean 0.78 sideways, would reach further.
                    var feather = Vector3.Normalize(way + side * i * 0.26f);
                    s.Bar(hand, hand + feather * 0.75f, 0.03f, 0.11f, i % 2 == 0 ? SKColors.White : Palette.Silk, 4);
                }
                break;
        }
    }

    /// <summary>
    /// Points on the curved glaive blade. The sideways offset grows from 0.1 to about 0.26 at i = 2
    /// and falls back to about 0.09 at i = 4. The blade starts at 1.35, below the shaft's end at
    /// 1.5, so no gap shows.
    /// </summary>
    private static Vector3 Blade(Vector3 hand, Vector3 way, Vector3 side, int i) =>
        hand + way * (1.35f + i * 0.2f) + side * (0.1f + MathF.Sin(i * 0.8f) * 0.16f);

    private static void Pole(Solid s, Vector3 hand, Vector3 way, SKColor cloth)
    {
        s.Ink();
        s.Bar(hand - way * 0.95f, hand + way * 1.5f, 0.05f, 0.05f, Palette.Shaft, 5);
        s.Bar(hand + way * 1.42f, hand + way * 1.3f, 0.07f, 0.15f, cloth, 6);
    }

    private static void Point(Solid s, Vector3 from, Vector3 way, float length)
    {
        s.Ink();
        s.Bar(from, from + way * length * 0.25f, 0.04f, 0.13f, Palette.Steel, 4);
        s.Bar(from + way * length * 0.25f, from + way * length, 0.13f, 0, Palette.Steel, 4);
    }

    private static void Bow(Solid s, Vector3 hand)
    {
        s.Ink();
        var last = hand + new Vector3(0, -0.8f, -0.3f);
        for (var i = 1; i <= 6; i++)
        {
            // Runs from -2/3 to 1, and the start point stands for -1. The square bends the bow: z
            // is 0.08 at the grip and -0.3 at both tips, where the string is tied.
            var part = i / 3f - 1;
            var next = hand + new Vector3(0, part * 0.8f, 0.08f - part * part * 0.38f);
            s.Bar(last, next, 0.055f, 0.055f, Palette.Shaft, 5);
            last = next;
        }
        s.Bar(hand + new Vector3(0, -0.8f, -0.3f), hand + new Vector3(0, 0.8f, -0.3f), 0.016f, 0.016f, Palette.Silk, 3);
    }
}
