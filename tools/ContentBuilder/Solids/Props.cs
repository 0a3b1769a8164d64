/*
 * Adds simple shapes to a solid that the caller passes in, so several objects can share one model.
 * Each method places its shapes around a local origin, which s.At shifts until its result is
 * disposed, so the extent of each using matters. Cart, barrow and troop also take a move and a
 * phase, as the animated overload of ModelFile.Write expects. Writing fails if the poses differ in
 * facet count, so the phase may move shapes but must not add or drop any.
 */
using System.Numerics;
using Hufu.ContentBuilder.Paint;
using SkiaSharp;

namespace Hufu.ContentBuilder.Solids;

/// <summary>Builds objects for the world and for battlefields, such as carts, rocks, walls and towers.</summary>
public static class Props
{
    private static readonly SKColor rock = new(0x9C, 0xA4, 0xA6);

    /// <summary>Builds an ox cart with sacks.</summary>
    /// <param name="phase">Moment of the animation from 0 to 1. The wheels turn with it.</param>
    public static void Cart(Solid s, SKColor cloth, Move move, float phase)
    {
        // The ox comes before the shift, so it stands at the model's origin, and everything after
        // it is relative to the cart.
        Soldiers.Ox(s, move, phase);
        using var _ = s.At(0, 0, -2.6f);
        s.Ink();
        s.Box(0, 0.9f, 0, 1.5f, 0.2f, 2.4f, Houses.Wood);
        foreach (var side in (int[])[-1, 1])
        {
            // The shafts end at z = 3 relative to the cart, which is 3 - 2.6 = 0.4 in the model,
            // so they reach alongside the ox.
            s.Bar(new(side * 0.5f, 1, 1.1f), new(side * 0.4f, 1.05f, 3), 0.06f, 0.05f, Houses.DarkWood, 5);
            Wheel(s, side * 0.9f, 0.75f, 0, 0.75f, move == Move.Run ? phase : 0);
        }
        for (var i = 0; i < 5; i++)
        {
            // The integer divisions put sacks 0 to 3 in two rows of two at height 1.4. Sack 4
            // lands at (-0.35, 1.9, 0.8), half a unit higher.
            s.Ink();
            s.Ball(new(i % 2 * 0.7f - 0.35f, 1.4f + i / 4 * 0.5f, i / 2 * 0.75f - 0.7f), new(0.42f, 0.38f, 0.44f),
                i % 2 == 0 ? Palette.Silk : cloth, 4, 7);
        }
    }

    /// <summary>Builds a barrow with one wheel and the man who pushes it.</summary>
    public static void Barrow(Solid s, SKColor cloth, Move move, float phase)
    {
        // Moves other than Run pass 0 to both the man and the wheel, so the whole model then keeps
        // a single pose.
        Soldiers.Villager(s, cloth, move == Move.Run ? phase : 0);
        using var _ = s.At(0, 0, 1.3f);
        s.Ink();
        s.Box(0, 0.7f, 0, 0.9f, 0.16f, 1.3f, Houses.Wood);
        Wheel(s, 0, 0.45f, 0.2f, 0.45f, move == Move.Run ? phase : 0);
        foreach (var side in (int[])[-1, 1])
            s.Bar(new(side * 0.4f, 0.76f, -0.6f), new(side * 0.4f, 0.76f, -1.2f), 0.05f, 0.05f, Houses.DarkWood, 5);
        s.Ink();
        s.Ball(new(0, 1.1f, 0), new(0.42f, 0.34f, 0.5f), Palette.Silk, 4, 7);
    }

    /// <summary>
    /// Builds a wheel in the plane of y and z, with its axle along x. It touches the ground at y =
    /// 0 only if y equals the radius, so callers pass the same number for both.
    /// </summary>
    private static void Wheel(Solid s, float x, float y, float z, float radius, float turn)
    {
        s.Ink();
        const int spokes = 8;
        for (var i = 0; i < spokes; i++)
        {
            Vector3 Rim(int at)
            {
                // The turn counts rim segments, not revolutions: with 8 segments, 1 means 45
                // degrees. Rim(8) is the same point as Rim(0), which closes the ring.
                var (sin, cos) = MathF.SinCos((at + turn) * MathF.Tau / spokes);
                return new Vector3(x, y + sin * radius, z + cos * radius);
            }

            s.Bar(Rim(i), Rim(i + 1), 0.09f, 0.09f, Houses.DarkWood, 4);
            if (i % 2 == 0) s.Bar(new(x, y, z), Rim(i), 0.05f, 0.05f, Houses.Wood, 4);
        }
    }

    /// <summary>Builds a troop for the world map: some marching soldiers and a banner.</summary>
    public static void Band(Solid s, Troop kind, SKColor camp, int men, Move move, float phase)
    {
        for (var i = 0; i < men; i++)
        {
            // Men stand in pairs at x = -0.75 and 0.75, each pair 1.7 behind the last. The shift
            // ends with each pass, so the offsets don't add up and the banner stays at the troop's
            // origin.
            using var man = s.At(i % 2 * 1.5f - 0.75f, 0, -i / 2 * 1.7f);
            // Staggers the men so that they don't move in step. At phase 0.5, man 3 gets 0.5 +
            // 0.69 = 1.19, which wraps to 0.19.
            Soldiers.Build(s, kind, camp, move, (phase + i * 0.23f) % 1);
        }
        Houses.Banner(s, 0, 0.9f, 4.4f, camp);
    }

    /// <summary>
    /// Builds a rock from four overlapping balls. The second argument of Noise.At separates the
    /// values for position, radius, height and shade, so a new property needs its own number.
    /// </summary>
    public static void Boulder(Solid s, int seed, float size)
    {
        for (var i = 0; i < 4; i++)
        {
            s.Ink();
            var (x, z) = ((Noise.At(i, 1, seed) - 0.5f) * size * 1.3f, (Noise.At(i, 2, seed) - 0.5f) * size * 1.3f);
            var radius = size * (0.32f + Noise.At(i, 3, seed) * 0.3f);
            s.Ball(new(x, radius * 0.5f, z), new(radius, radius * (0.8f + Noise.At(i, 4, seed) * 0.9f), radius),
                rock.Darker(Noise.At(i, 5, seed) * 0.16f), 4, 6);
        }
    }

    /// <summary>
    /// Builds three cones that lean towards the middle. For size 10, the outer peaks are 7.5 high
    /// and the middle one 11.
    /// </summary>
    public static void Mountain(Solid s, float size)
    {
        SKColor[] colors = [new(0x4E, 0xA4, 0x86), new(0x2A, 0x6C, 0xA4), new(0x3A, 0x88, 0x98)];
        for (var i = 0; i < 3; i++)
        {
            s.Ink();
            var x = (i - 1) * size * 0.36f;
            s.Bar(new(x, 0, i % 2 * size * 0.2f), new(x * 0.8f, size * (1.1f - MathF.Abs(i - 1) * 0.35f), 0),
                size * 0.42f, 0, colors[i], 7);
        }
    }

    /// <summary>
    /// Scatters trees over a square centred on the origin. The fixed 5 stands where a boulder
    /// passes its seed, so the layout depends only on the parameters.
    /// </summary>
    public static void Wood(Solid s, int trees, float spread)
    {
        for (var i = 0; i < trees; i++)
        {
            Land.Tree(s, (Noise.At(i, 1, 5) - 0.5f) * spread, 0, (Noise.At(i, 2, 5) - 0.5f) * spread,
                1 + Noise.At(i, 3, 5) * 0.6f, Noise.At(i, 4, 5));
        }
    }

    /// <summary>Builds a row of pointed stakes.</summary>
    public static void Stakes(Solid s, float length, float height)
    {
        // Rounds down: a length of 10 gives 9 stakes, centred from x = -4.4 to 4.4. Below 1.1
        // there are no stakes, only the crossbeam.
        var count = (int)(length / 1.1f);
        for (var i = 0; i < count; i++)
        {
            s.Ink();
            var x = (i - (count - 1) / 2f) * 1.1f;
            s.Bar(new(x, 0, 0), new(x, height, 0), 0.5f, 0.46f, i % 2 == 0 ? Houses.Wood : Houses.Wood.Lighter(0.1f), 6);
            s.Bar(new(x, height, 0), new(x, height + 0.9f, 0), 0.46f, 0, Houses.Wood.Lighter(0.25f), 6);
        }
        s.Ink();
        s.Box(0, height * 0.55f, 0.5f, length, 0.4f, 0.3f, Houses.DarkWood);
    }

    public static void Wall(Solid s, float length, bool gate)
    {
        s.Ink();
        s.Box(0, 0, 0, length, 6, 4, Houses.Stone, 0.97f);
        // A length of 12 gives five battlements, from x = -4.8 to 4.8. They stand towards positive
        // z, the side that also gets the gate.
        for (var i = 0; i < length / 2.4f; i++)
            s.Box(i * 2.4f - length / 2 + 1.2f, 6, 1.4f, 1.3f, 1.1f, 0.8f, Houses.Stone.Lighter(0.2f));
        if (!gate) return;
        s.Box(0, 0, 2, 4.4f, 4.6f, 0.4f, Houses.DarkWood);
        using var roof = s.At(0, 6, 0);
        Houses.Hall(s, 8, 3.6f, 2.4f, 1, Houses.Tile);
    }

    public static void Tower(Solid s, SKColor owner)
    {
        s.Ink();
        s.Box(0, 0, 0, 6, 11, 6, Houses.Stone, 0.8f);
        // The shift must end before the banner is added, because the banner is placed from the
        // ground and not from the top of the wall.
        using (s.At(0, 11, 0)) Houses.Hall(s, 5, 4, 2.4f, 1, s.Tile);
        Houses.Banner(s, 2.8f, 2.8f, 9, owner, 4);
    }

    public static void Catapult(Solid s, SKColor camp)
    {
        s.Ink();
        s.Box(0, 1, 0, 3.4f, 0.5f, 5.4f, Houses.Wood);
        foreach (var side in (int[])[-1, 1])
        {
            s.Ink();
            s.Bar(new(side * 1.4f, 1.4f, -1.2f), new(side * 0.9f, 5, 0), 0.26f, 0.22f, Houses.DarkWood, 5);
            s.Bar(new(side * 1.4f, 1.4f, 1.2f), new(side * 0.9f, 5, 0), 0.26f, 0.22f, Houses.DarkWood, 5);
            Wheel(s, side * 1.9f, 0.9f, -1.6f, 0.9f, 0);
            Wheel(s, side * 1.9f, 0.9f, 1.6f, 0.9f, 0);
        }
        s.Ink();
        // The arm crosses z = 0 at a height of about 4.9, close to where the supports end at y =
        // 5. The stone and the weight sit at its two ends, so move them together.
        s.Bar(new(0, 3, 2.6f), new(0, 7, -3), 0.24f, 0.18f, Houses.Wood.Lighter(0.2f), 6);
        s.Ball(new(0, 7.2f, -3), new(0.7f), rock, 4, 7);
        s.Box(0, 1.6f, 2.7f, 1.6f, 1.7f, 1.2f, camp);
    }

    public static void Well(Solid s)
    {
        s.Ink();
        s.Bar(new(0, 0, 0), new(0, 1.5f, 0), 1.7f, 1.6f, Houses.Stone, 12);
        // The water is a disc just above the stone, and its smaller radius leaves a stone ring
        // visible.
        s.Bar(new(0, 1.5f, 0), new(0, 1.52f, 0), 1.2f, 1.2f, Palette.Azurite.Darker(0.3f), 12);
        foreach (var side in (int[])[-1, 1]) s.Bar(new(side * 1.4f, 1, 0), new(side * 1.4f, 4, 0), 0.16f, 0.16f, Houses.DarkWood, 5);
        Houses.Roof(s, 4, 4.4f, 3.4f, 1.4f, s.Tile, 0.6f);
    }

    /// <summary>Builds a hexagonal block for the map of a siege. A rim separates it from its neighbours. Its upper side is at y = 0.</summary>
    public static void Hexagon(Solid s, float radius)
    {
        using var flat = s.At(0, 0, 0, 30);
        s.NoInk();
        // This wider block shows as a rim around the lighter plate: for radius 10, between 9.4 and
        // 9.85.
        s.Bar(new(0, -1.2f, 0), new(0, 0, 0), radius * 0.985f, radius * 0.985f, new SKColor(0x9A, 0xA8, 0x66), 6);
        s.Bar(new(0, 0, 0), new(0, 0.06f, 0), radius * 0.94f, radius * 0.94f, new SKColor(0xB4, 0xC0, 0x7C), 6);
    }

    /// <summary>
    /// Builds an arrow along z, centred on the origin, with its tip at positive z. All measures
    /// scale with the length: at 10, the shaft runs from -5 to 3.8 and the head ends at 5.
    /// </summary>
    public static void Arrow(Solid s, float length, SKColor feathers)
    {
        s.Ink();
        s.Bar(new(0, 0, -length / 2), new(0, 0, length * 0.38f), length * 0.02f, length * 0.02f, Houses.Wood.Lighter(0.3f), 5);
        s.Bar(new(0, 0, length * 0.38f), new(0, 0, length / 2), length * 0.05f, 0, new SKColor(0xC4, 0xCE, 0xD2), 4);
        foreach (var side in (int[])[-1, 1])
            s.Box(side * length * 0.03f, -length * 0.01f, -length * 0.42f, length * 0.06f, length * 0.02f, length * 0.14f, feathers);
    }
}
