/*
 * Turns a crossing into solids: two separate landings for a ferry, otherwise one bridge in a near
 * and a far version. Both versions take their points from PiecesOf, DeckOf and ArchOf and end with
 * the same Gates, so their outlines agree. Bridge code uses local coordinates, with x along the
 * road, z across it and the origin in the middle, while heights stay those of the world.
 */
using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.World;

/// <summary>Builds what a road needs to cross water: a stone bridge with a gate at each end, or two landings for a ferry.</summary>
public static class Waterworks
{
    private const float ArchLength = 24;
    private const int PiecesPerArch = 8;
    private const float Side = Crossing.Width / 2;
    private const float Rail = 2.4f;

    private static readonly SKColor marble = Houses.Stone.Lighter(0.42f);

    public static void Build(Site site, Crossing crossing)
    {
        if (crossing.IsFerry)
        {
            Landing(site, crossing.From, crossing.Way);
            // Landing expects a direction from its own bank to the water, hence the minus. It also
            // flips the side on which the jetty and house stand.
            Landing(site, crossing.To, -crossing.Way);
        }
        else
        {
            using var _ = site.At(crossing.Middle, 0, crossing.Turn);
            site.Solid.Build(near: () => Bridge(site.Solid, crossing), far: () => FarBridge(site.Solid, crossing));
        }
    }

    private static void Bridge(Solid s, Crossing bridge)
    {
        var pieces = PiecesOf(bridge);
        Vector3 Deck(int i, float z, float above = 0) => DeckOf(bridge, i, z, above);
        Vector3 Arch(int i, float z) => ArchOf(bridge, i, z);

        for (var i = 0; i < pieces; i++)
        {
            s.Quad(Deck(i, -Side), Deck(i, Side), Deck(i + 1, Side), Deck(i + 1, -Side), i % 2 == 0 ? marble : marble.Darker(0.1f));
            s.Quad(Arch(i, Side), Arch(i, -Side), Arch(i + 1, -Side), Arch(i + 1, Side), Houses.Stone.Darker(0.45f));
            foreach (var z in (float[])[-Side, Side])
            {
                // The two walls face opposite ways, so the ends are swapped on one side to reverse
                // the corner order.
                var (left, right) = z < 0 ? (i, i + 1) : (i + 1, i);
                s.Quad(Deck(left, z), Deck(right, z), Arch(right, z), Arch(left, z), Houses.Stone.Lighter(i % 2 * 0.08f));
                s.Bar(Deck(i, z, Rail), Deck(i + 1, z, Rail), 0.6f, 0.6f, Houses.Column, 3);
                // Posts stand at every second joint but not at the ends, where the gates are.
                if (i % 2 == 0 && i > 0) s.Box(Deck(i, z).X, Deck(i, z).Y, z, 1.3f, Rail + 1.3f, 1.3f, marble);
            }
        }
        Gates(s, bridge);
    }

    /// <summary>Builds a simplified bridge for the distant view.</summary>
    private static void FarBridge(Solid s, Crossing bridge)
    {
        for (var i = 0; i < PiecesOf(bridge); i++)
        {
            Vector3 Deck(int end, float z, float above = 0) => DeckOf(bridge, i + end, z, above);
            var isLight = i % 2 == 0;
            s.Quad(Deck(0, -Side), Deck(0, Side), Deck(1, Side), Deck(1, -Side), isLight ? marble : marble.Darker(0.1f));
            foreach (var z in (float[])[-Side, Side])
            {
                s.Quad(Deck(0, z - 0.5f, Rail), Deck(0, z + 0.5f, Rail), Deck(1, z + 0.5f, Rail), Deck(1, z - 0.5f, Rail), isLight ? marble : Houses.Column);
                if (!isLight) continue;
                // A wall quad spans two pieces, from i to i + 2. This can't run past the end,
                // because the number of pieces is even.
                var (left, right) = z < 0 ? (0, 2) : (2, 0);
                s.Quad(Deck(left, z), Deck(right, z), ArchOf(bridge, i + right, z), ArchOf(bridge, i + left, z), Houses.Stone.Lighter(0.04f));
            }
        }
        Gates(s, bridge);
    }

    /// <summary>
    /// The bitwise or makes the number of arches odd and at least 1, so the middle is the top of an
    /// arch, not a pier. A length of 100 gives 4, then 5 arches: 40 pieces of 2.5 units.
    /// </summary>
    private static int PiecesOf(Crossing bridge) => ((int)(bridge.Length / ArchLength) | 1) * PiecesPerArch;

    private static Vector3 DeckOf(Crossing bridge, int piece, float z, float above)
    {
        var along = 2f * piece / PiecesOf(bridge) - 1;
        return new Vector3(along * bridge.Length / 2, bridge.DeckAt(along) + above, z);
    }

    /// <summary>
    /// Within an arch, across runs from -1.33 at joint 0 through 0 at joint 4 to 1 at joint 7. At
    /// joints 7, 0 and 1 the root is 0, so the points lie 1 below the water and form a pier two
    /// pieces wide. Joint 4 reaches the full height, 1.8 below the deck.
    /// </summary>
    private static Vector3 ArchOf(Crossing bridge, int piece, float z)
    {
        var across = (piece % PiecesPerArch * 2f / PiecesPerArch - 1) / 0.75f;
        var deck = DeckOf(bridge, piece, z, -1.8f);
        return deck with { Y = float.Lerp(Terrain.WaterLevel - 1, deck.Y, MathF.Sqrt(MathF.Max(0, 1 - across * across))) };
    }

    private static void Gates(Solid s, Crossing bridge)
    {
        foreach (var end in (int[])[-1, 1])
        {
            // The quarter turn lays the gate's x axis across the road, so the towers stand beside
            // it.
            using var _ = s.At(end * bridge.Length / 2, 0, 0, 90);
            Gate(s);
        }
    }

    /// <summary>Builds the gate of a bridge: two towers with lanterns, one on each side of the road.</summary>
    private static void Gate(Solid s)
    {
        foreach (var x in (float[])[-Side - 1.2f, Side + 1.2f])
        {
            using var _ = s.At(x, -2, 0);
            s.Box(0, 0, 0, 4, 6.5f, 4, marble, 0.8f);
            s.Box(0, 6.5f, 0, 2.6f, 3, 2.6f, Houses.Column);
            s.Box(0, 9.5f, 0, 5.6f, 2.4f, 5.6f, Houses.Tile, 0.15f);
        }
    }

    /// <summary>Builds a landing for a ferry: a jetty with a pennant, and a house.</summary>
    /// <param name="top">The top of the bank, where the road ends.</param>
    /// <param name="way">Direction from the bank to the water.</param>
    private static void Landing(Site site, Vector2 top, Vector2 way)
    {
        const float length = 22;
        var s = site.Solid;
        var aside = new Vector2(-way.Y, way.X);
        var edge = top + aside * 11;
        // Walks towards the water until the ground is no longer above its level. After 40 steps
        // the jetty is built wherever the search ended.
        for (var step = 0; step < 40 && site.Terrain.Height(edge) > Terrain.WaterLevel; step++) edge += way;
        using (site.At(edge + way * 4, Terrain.WaterLevel, MathF.Atan2(way.Y, way.X) * 180 / MathF.PI))
        {
            for (var i = 0; i < 8; i++) s.Box((i - 3.5f) * length / 8, 1.8f, 0, length / 8.6f, 0.6f, 7, Houses.Wood.Lighter(0.22f + i % 2 * 0.1f));
            for (var i = 0; i < 6; i++) s.Box((i / 2 - 1) * length * 0.45f, -1, (i % 2 - 0.5f) * 7, 1, 5, 1, Houses.DarkWood);
            using (s.At(-length * 0.45f, 2, 3.5f, 0, 3)) Houses.Banner(s, 0, 0, 5, Palette.Cinnabar);
        }
        var home = top - way * 7 + aside * 15;
        // The house stands on the triangles of the land, not the exact terrain height, and is sunk
        // by 0.5.
        using (site.At(home, site.Surface.HeightAt(home) - 0.5f, 20, 2.6f)) Houses.Hall(s, 3.6f, 2.6f, 1.8f, 1, Houses.Tile);
    }
}
