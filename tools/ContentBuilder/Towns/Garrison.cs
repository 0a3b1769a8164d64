/*
 * Builds the barracks around the origin, with the entrance at the front, +z. Build paves the
 * square, closes it with calls to Palisade, and then sets the hall, tents, targets, guards and
 * tower at fixed places. Palisade, Target and Lookout draw through the kit, whose Solid is also
 * the one used here, so the frames opened with s.At apply to both.
 */
using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.Towns;

/// <summary>Builds the barracks: a sandy square inside a palisade, with tents, a watchtower, targets and rows of soldiers.</summary>
public sealed class Garrison(Fittings kit)
{
    /// <summary>
    /// Includes a margin of 1 on each side: the palisade stands on 38 by 28.
    /// </summary>
    public static readonly Vector2 Size = new(40, 30);

    private static readonly SKColor sand = new(0xDE, 0xB8, 0x78);
    private static readonly SKColor slate = new(0x3C, 0x40, 0x4E);

    private readonly Solid s = kit.Solid;

    public void Build()
    {
        var w = Size.X - 2;
        var d = Size.Y - 2;
        kit.Pave(0, 0, w, d, sand);
        Palisade(new(-w / 2, -d / 2), new(w / 2, -d / 2));
        foreach (var side in (int[])[-1, 1])
        {
            Palisade(new(side * w / 2, -d / 2), new(side * w / 2, d / 2));
            // The two front pieces start at x = -4 and 4, which leaves an entrance 8 wide.
            Palisade(new(side * 4, d / 2), new(side * w / 2, d / 2));
            Houses.Banner(s, side * w / 2, d / 2, 9, Palette.Cinnabar);
            Houses.Banner(s, side * 9.6f - 1, -5, 11, Palette.Cinnabar);
        }

        using (s.At(0, 0, -9))
        {
            Houses.Podium(s, 17, 8, 1.2f);
            using var top = s.At(0, 1.2f, 0);
            Houses.Hall(s, 13, 5.4f, 3.4f, 1, slate);
        }

        for (var i = 0; i < 3; i++)
        {
            using (s.At(-14.2f, 0, i * 8.4f - 9, 40, 1.35f))
                CampHouses.Tent(s, Palette.Cinnabar);
            Target(11.4f + i * 2.7f, 0.5f);
        }

        // Three rows of six. The integer division i % 6 / 3 is 1 for the right half only, which
        // adds 1.2 there: x is -6.6, -4.1, -1.6, 2.1, 4.6, 7.1, with an aisle in the middle.
        for (var i = 0; i < 18; i++)
            kit.Guard(i % 6 * 2.5f - 6.6f + i % 6 / 3 * 1.2f, i / 6 * 3.2f + 1.5f);
        Lookout(14.4f, -9.4f);
        using (s.At(14, 0, 8.4f, -60, 0.62f))
            Props.Catapult(s, Palette.Cinnabar);
    }

    private void Palisade(Vector2 from, Vector2 to)
    {
        // Counts the gaps, so there is one post more: a length of 38 gives 36 gaps and 37 posts.
        // The line must be at least 1.05 long, as a count of 0 would divide by zero below.
        var count = (int)(Vector2.Distance(from, to) / 1.05f);
        s.Ink();
        for (var i = 0; i <= count; i++)
        {
            var at = Vector2.Lerp(from, to, i / (float)count);
            var h = kit.Between(1.9f, 2.4f);
            kit.Post(at.X, 0, at.Y, h, 0.62f, 0.3f, Houses.Wood.Lighter(i % 2 * 0.1f));
            kit.Post(at.X, h, at.Y, 0.7f, 0.3f, 0, Fittings.Timber.Lighter(0.3f));
        }
    }

    private void Target(float x, float z)
    {
        s.Ink();
        kit.Post(x, 0, z, 2, 0.16f, 0.16f, Houses.DarkWood);
        // Each disc is narrower than the last and ends further forward, so the outer ones stay
        // visible as rings.
        for (var i = 0; i < 3; i++)
            s.Bar(new(x, 2.5f, z), new(x, 2.55f + i * 0.02f, z + 0.3f + i * 0.05f), 1.2f - i * 0.4f, 1.2f - i * 0.4f, i == 1 ? Palette.Silk : Palette.Cinnabar, 9);
    }

    private void Lookout(float x, float z)
    {
        const float height = 9;
        using var _ = s.At(x, 0, z);
        // The corners are numbered around the tower, so (i + 1) % 4 is a neighbour. up is a share
        // of the height, and the legs lean inwards: they stand 2.4 from the axes at 0 and 1.7 at
        // 1.
        Vector3 Leg(int i, float up)
        {
            var right = i is 0 or 3 ? -1 : 1;
            var front = i < 2 ? 1 : -1;
            return new Vector3(right, 0, front) * (2.4f - up * 0.7f) + Vector3.UnitY * up * height;
        }

        s.NoInk();
        for (var i = 0; i < 4; i++)
        {
            // The legs pass through the platform at 9 and end at 1.4 * 9 = 12.6, where the roof
            // begins.
            s.Bar(Leg(i, 0), Leg(i, 1.4f), 0.26f, 0.2f, Houses.Wood, 4);
            s.Bar(Leg(i, 0.05f), Leg((i + 1) % 4, 0.5f), 0.14f, 0.14f, Fittings.Timber, 3);
            s.Bar(Leg((i + 1) % 4, 0.5f), Leg(i, 0.95f), 0.14f, 0.14f, Fittings.Timber, 3);
        }

        s.Ink();
        s.Box(0, height, 0, 4.4f, 1.3f, 4.4f, Fittings.Timber);
        Houses.Roof(s, height + 3.6f, 6, 6, 2.2f, slate, 0.1f);
    }
}
