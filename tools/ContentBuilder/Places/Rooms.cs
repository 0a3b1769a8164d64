/*
 * Builds indoor scenes from a shared shell and a small set of furniture. Each public method calls
 * Room with a floor colour, a column colour and an action that places the furniture. Room makes
 * floor, walls, windows, columns and beams, runs the action on the same Solid and adds the camera.
 * The furniture methods use room coordinates with the floor at y = 0 and the back wall at z = -13,
 * so objects on a dais must be given its height.
 */
using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.Places;

/// <summary>Halls and chambers. They all have similar walls and columns, but different furniture.</summary>
public static class Rooms
{
    /// <summary>
    /// The back wall is centred at this distance behind z = 0. It is 1 thick, so its visible face
    /// is at z = -12.5.
    /// </summary>
    private const float Depth = 13;

    private static readonly SKColor plank = new(0xA8, 0x74, 0x4C);
    private static readonly SKColor paper = new(0xF8, 0xEE, 0xD4);
    private static readonly SKColor tiles = new(0xB4, 0xA8, 0x94);

    public static Place Hall() => Room(plank, Houses.Column, solid =>
    {
        Dais(solid, 1);
        // The height 1 is the top of the one-step dais. With more steps, the desk and the screen
        // would have to rise too.
        Desk(solid, 0, 1, -7);
        FoldingScreen(solid, 0, 1, -10.4f, Palette.Azurite);
        Drapes(solid, Palette.Cinnabar);
    });

    public static Place Throne() => Room(tiles, Houses.Column, solid =>
    {
        Dais(solid, 3);
        solid.NoInk();
        // The carpet starts 0.02 above the floor, so the two surfaces do not coincide. Its far end
        // at z = -4 lies just under the dais, whose front is at -4.1.
        solid.Box(0, 0.02f, 6, 5, 0.08f, 20, Palette.Cinnabar.Darker(0.1f));
        solid.Ink();
        // The seat stands on the third step at y = 3 and is 1.7 high, so the back above it starts
        // at 4.7.
        solid.Box(0, 3, -8.6f, 5.6f, 1.7f, 2.6f, Palette.Gold);
        solid.Box(0, 4.7f, -9.7f, 6.2f, 5, 0.6f, Palette.Gold, 0.7f);
        // The red panel starts exactly at the front face of the gold back, at z = -9.4.
        solid.Box(0, 5.1f, -9.3f, 4, 3.4f, 0.2f, Palette.Cinnabar, 0.75f);
        Drapes(solid, Palette.Gold);
        foreach (var side in (int[])[-1, 1])
            Cauldron(solid, side * 6.4f, 0, -2);
    });

    public static Place Study() => Room(plank, Houses.Wood, solid =>
    {
        foreach (var side in (int[])[-1, 1])
            Shelf(solid, side * 9.4f, -10.8f);
        Desk(solid, 0, 0, -5);
        FoldingScreen(solid, 0, 0, -10.6f, Palette.Malachite);
        Vase(solid, 12.6f, -6, Palette.Azurite);
    });

    public static Place Chamber() => Room(plank, Houses.Wood, solid =>
    {
        FoldingScreen(solid, -7, 0, -8.6f, new SKColor(0xD8, 0x8A, 0x96));
        solid.Ink();
        // Frame, mattress and pillow are stacked: the frame ends at 1.5, the mattress at 2.1, and
        // the pillow lies there at the left end.
        solid.Box(6, 0, -8, 11, 1.5f, 5, Houses.Wood);
        solid.Box(6, 1.5f, -8, 10.4f, 0.6f, 4.6f, Palette.Silk);
        solid.Box(2, 2.1f, -8, 1.6f, 0.7f, 3.4f, Palette.Cinnabar);
        Drapes(solid, new SKColor(0xE8, 0xB4, 0xA8));
        Low(solid, -3, 0);
        Vase(solid, -13, -6, Palette.Malachite);
    });

    public static Place Tavern() => Room(plank, Houses.Wood, solid =>
    {
        // Five jars stand from x = -12 to -0.4. The lid starts at 2.8, where the jar ends.
        for (var i = 0; i < 5; i++)
        {
            solid.Ink();
            solid.Bar(new(i * 2.9f - 12, 0, -10.6f), new(i * 2.9f - 12, 2.8f, -10.6f), 1.2f, 1.1f, new SKColor(0x8A, 0x4A, 0x34), 10);
            solid.Bar(new(i * 2.9f - 12, 2.8f, -10.6f), new(i * 2.9f - 12, 3.2f, -10.6f), 0.9f, 0.6f, Palette.Cinnabar, 10);
        }
        Shelf(solid, 8.4f, -10.8f);
        foreach (var (x, z) in ((float, float)[])[(-7, -3), (7, -3), (0, 2.4f)])
            Table(solid, x, z);
        Drapes(solid, Palette.Ochre);
    });

    public static Place Banquet() => Room(tiles, Houses.Column, solid =>
    {
        Dais(solid, 1);
        // The table of honour is raised by 1 to stand on the dais.
        Low(solid, 0, -7, 1);
        solid.NoInk();
        solid.Box(0, 0.02f, 3, 7, 0.08f, 18, Palette.Azurite.Darker(0.15f));
        for (var i = 0; i < 3; i++)
        {
            foreach (var side in (int[])[-1, 1])
            {
                // Six side tables stand at z = -4.6, 1.1 and 6.8, turned by 90 degrees. The
                // placement ends with the inner loop's body, so the screen and the drapes are not
                // turned.
                using var _ = solid.At(side * 8.6f, 0, i * 5.7f - 4.6f, 90);
                Low(solid, 0, 0);
            }
        }
        FoldingScreen(solid, 0, 1, -10.4f, Palette.Gold);
        Drapes(solid, Palette.Cinnabar);
    });

    public static Place Prison() => Room(tiles.Darker(0.35f), Houses.DarkWood, solid =>
    {
        // Nineteen bars, 1.6 apart, run from x = -14.4 to 14.4 in line with the second pair of
        // columns at z = -3.
        for (var i = -9; i <= 9; i++)
        {
            solid.Ink();
            solid.Bar(new(i * 1.6f, 0, -3), new(i * 1.6f, 11, -3), 0.26f, 0.26f, Houses.DarkWood.Lighter(0.12f), 6);
        }
        solid.Box(0, 6, -3, 30, 0.7f, 0.7f, Houses.DarkWood.Lighter(0.12f));
        for (var i = 0; i < 40; i++)
        {
            // With noise from 0 to 1, the straw starts between z = -10 and -5 and ends at -4 at
            // the latest, so it stays behind the bars.
            var (x, z) = (Noise.At(i, 1) * 14 - 12, Noise.At(i, 2) * 5 - 10);
            solid.Bar(new(x, 0.1f, z), new(x + 1.6f, 0.3f, z + Noise.At(i, 3)), 0.1f, 0.08f, new SKColor(0xD8, 0xB4, 0x62), 3);
        }
    }, false);

    /// <summary>
    /// Without windows the room also gets a darker wall in the colour of the tiles.
    /// </summary>
    internal static Place Room(SKColor floor, SKColor column, Action<Solid> furnish, bool windows = true)
    {
        var solid = new Solid();
        solid.NoInk();
        // The boards are 1.96 wide and 2 apart, which leaves a joint of 0.04. Their top is at y =
        // 0, the level on which the furniture stands.
        for (var i = -11; i <= 11; i++)
            solid.Box(i * 2, -0.5f, 0, 1.96f, 0.5f, 60, i % 2 == 0 ? floor : floor.Darker(0.08f));
        var wall = windows ? Houses.Wall : tiles.Darker(0.2f);
        solid.Box(0, 0, -Depth, 46, 24, 1, wall);
        foreach (var side in (int[])[-1, 1])
            solid.Box(side * 19, 0, 0, 1, 24, 50, wall.Darker(0.06f));
        if (windows)
        {
            for (var i = -2; i <= 2; i++)
            {
                // The middle of the back wall gets no window. The four others are at x = -13.6,
                // -6.8, 6.8 and 13.6.
                if (i != 0)
                    Lattice(solid, i * 6.8f);
            }
        }
        for (var i = 0; i < 4; i++)
        {
            foreach (var side in (int[])[-1, 1])
            {
                solid.Ink();
                // The pairs of columns stand at z = -11, -3, 5 and 13. The beams below use the
                // same z, so both must change together.
                var (x, z) = (side * 16, -11 + i * 8f);
                solid.Bar(new(x, 0, z), new(x, 17, z), 0.86f, 0.8f, column, 12);
                solid.Bar(new(x, 0, z), new(x, 0.9f, z), 1.3f, 1.1f, Houses.Stone, 12);
            }
            solid.Ink();
            solid.Box(0, 15.4f, -11 + i * 8f, 40, 1.2f, 0.9f, Houses.Wood);
        }
        solid.Box(0, 13.4f, -Depth + 0.7f, 40, 1.2f, 0.5f, Houses.Wood);
        // The furniture is added after the shell and without an active placement, so its
        // coordinates are those of the room.
        furnish(solid);
        // The shading in corners is narrower here than the default of 2.5.
        return new Place(solid, new Camera(new Vector3(0, 8.6f, 25), new Vector3(0, 6, -6), 44)) { Corners = 1.6f };
    }

    private static void Lattice(Solid solid, float x)
    {
        solid.Ink();
        // The paper lies directly on the face of the wall, from z = -12.5 to -12.3, and the bars
        // lie directly on the paper.
        solid.Box(x, 4, -Depth + 0.6f, 4.8f, 7.6f, 0.2f, paper.Lighter(0.5f));
        for (var i = 0; i <= 4; i++)
        {
            solid.Box(x - 2.4f + i * 1.2f, 4, -Depth + 0.8f, 0.2f, 7.6f, 0.2f, Houses.Wood);
            // The last bar starts at 4 + 4 * 1.86 = 11.44 and ends at 11.64, which just covers the
            // paper's upper edge at 11.6.
            solid.Box(x, 4 + i * 1.86f, -Depth + 0.8f, 4.9f, 0.2f, 0.2f, Houses.Wood);
        }
    }

    /// <summary>
    /// Stacks steps of height 1, so the top is at y = steps, apart from the trim's 0.02. Zero steps
    /// build nothing.
    /// </summary>
    private static void Dais(Solid solid, int steps)
    {
        solid.Ink();
        for (var i = 0; i < steps; i++)
        {
            // Each step is 2.4 narrower and 1.6 less deep than the one below, and its front lies
            // 1.1 further back. From the seventh step on, the depth would be negative.
            solid.Box(0, i, -8.4f - i * 0.3f, 22 - i * 2.4f, 1, 8.6f - i * 1.6f, Houses.Stone.Lighter(0.1f + i % 2 * 0.14f));
            // The gold edge is 0.2 larger than the step, so it stands out by 0.1 on all sides.
            solid.Box(0, i + 0.86f, -8.4f - i * 0.3f, 22.2f - i * 2.4f, 0.16f, 8.8f - i * 1.6f, Palette.Gold);
        }
    }

    /// <summary>
    /// The value y is the height of the surface under the desk, 0 on the floor or 1 on a dais.
    /// </summary>
    private static void Desk(Solid solid, float x, float y, float z)
    {
        solid.Ink();
        solid.Box(x, y + 2, z, 8.4f, 0.5f, 2.8f, Houses.Wood.Lighter(0.08f));
        foreach (var side in (int[])[-1, 1])
            solid.Box(x + side * 3.7f, y, z, 0.5f, 2, 2.4f, Houses.DarkWood);
        for (var i = 0; i < 4; i++)
        {
            // Three scrolls lie side by side. For i = 3, i / 3 is 1 and i % 3 is 0, so the fourth
            // lies 0.4 higher, on the first.
            var scroll = new Vector3(x - 3, y + 2.7f + i / 3 * 0.4f, z - 0.8f + i % 3 * 0.5f);
            solid.Bar(scroll, scroll + new Vector3(2, 0, 0), 0.22f, 0.22f, paper, 7);
        }
        solid.Bar(new(x + 2.6f, y + 2.5f, z), new(x + 2.6f, y + 3.6f, z), 0.4f, 0.34f, Palette.Azurite, 8);
        // The brushes start inside the pot, 0.2 below its rim, and spread out towards the top.
        for (var i = -1; i <= 1; i++)
            solid.Bar(new(x + 2.6f, y + 3.4f, z), new(x + 2.6f + i * 0.3f, y + 4.9f, z), 0.07f, 0.05f, Houses.DarkWood, 4);
    }

    /// <summary>Builds a folding screen whose five panels are painted with mountains.</summary>
    private static void FoldingScreen(Solid solid, float x, float y, float z, SKColor color)
    {
        for (var i = -2; i <= 2; i++)
        {
            // The remainder keeps its sign, so the angles are 0, -24, 0, 24 and 0 degrees from
            // left to right.
            using var _ = solid.At(x + i * 2.2f, y, z, i % 2 * 24);
            solid.Ink();
            solid.Box(0, 0, 0, 2.3f, 7, 0.24f, Houses.DarkWood);
            solid.Box(0, 0.4f, 0.14f, 1.9f, 6.2f, 0.1f, paper);
            // The mountain is in front of the paper and the paler one 0.02 in front of it, so no
            // two surfaces coincide. The peak sinks from 4.2 on the middle panel to 2.8 on the
            // outer ones.
            solid.Triangle(new(-0.95f, 0.5f, 0.24f), new(0.95f, 0.5f, 0.24f), new(i * 0.2f, 4.2f - MathF.Abs(i) * 0.7f, 0.24f), color);
            solid.Triangle(new(-0.95f, 0.5f, 0.26f), new(0.6f, 0.5f, 0.26f), new(-0.4f, 2.6f, 0.26f), color.Lighter(0.4f));
        }
    }

    private static void Drapes(Solid solid, SKColor cloth)
    {
        foreach (var side in (int[])[-1, 1])
        {
            for (var i = 0; i < 4; i++)
            {
                solid.Ink();
                var color = i % 2 == 0 ? cloth : cloth.Darker(0.12f);
                var knot = new Vector3(side * (14.8f - i * 0.3f), 7.4f, -7.6f);
                // The folds start spread out at the top, come together at the knots and hang down
                // from there. The side mirrors them for the other wall.
                solid.Bar(new(side * (14.4f - i * 1.1f), 15, -7.6f), knot, 0.75f, 0.5f, color, 7);
                solid.Bar(knot, new(side * (15 - i * 0.6f), 1.6f, -7.6f), 0.5f, 0.8f, color, 7);
            }
        }
        for (var i = -1; i <= 1; i += 2)
        {
            solid.Ink();
            solid.Ball(new(i * 8, 12.2f, -3), new(1.2f, 1.1f, 1.2f), new SKColor(0xE8, 0x5A, 0x3A), 6, 10);
            // The cord ends at 15.6, inside the beam that Room puts at z = -3 from 15.4 up. If
            // that beam moves, the lanterns must follow.
            solid.Bar(new(i * 8, 13.2f, -3), new(i * 8, 15.6f, -3), 0.1f, 0.1f, Houses.DarkWood, 4);
            solid.Bar(new(i * 8, 11.2f, -3), new(i * 8, 9.8f, -3), 0.16f, 0.3f, Palette.Gold, 6);
        }
    }

    private static void Shelf(Solid solid, float x, float z)
    {
        solid.Ink();
        solid.Box(x, 0, z, 8.4f, 10, 1.4f, Houses.DarkWood);
        for (var row = 0; row < 4; row++)
        {
            solid.Box(x, 0.5f + row * 2.4f, z + 0.3f, 7.8f, 1.9f, 1.2f, Houses.Wood.Darker(0.25f));
            for (var i = 0; i < 8; i++)
            {
                // The shelf's position goes into the noise, so the shelves at x = -9.4 and 9.4 use
                // different values, 31 and 49.
                var kind = Noise.At(i, row, (int)x + 40);
                var at = new Vector3(x - 3.4f + i * 0.95f, 0.7f + row * 2.4f, z + 0.9f);
                solid.Ink();
                // Below 0.6 the place holds a scroll, from 0.6 to 0.8 a blue box and above that a
                // red one.
                if (kind < 0.6f)
                    solid.Bar(at + new Vector3(0, 0.3f, -0.3f), at + new Vector3(0, 0.3f, 0.5f), 0.34f, 0.34f, paper, 7);
                else
                    solid.Box(at.X, at.Y, at.Z, 0.6f, 1.2f, 0.7f, kind < 0.8f ? Palette.Azurite : Palette.Cinnabar);
            }
        }
    }

    private static void Vase(Solid solid, float x, float z, SKColor color)
    {
        solid.Ink();
        solid.Ball(new(x, 1.8f, z), new(1.3f, 1.7f, 1.3f), color, 6, 10);
        solid.Bar(new(x, 3.1f, z), new(x, 4.2f, z), 0.6f, 0.8f, color.Lighter(0.2f), 10);
        for (var i = -2; i <= 2; i++)
        {
            // The twigs start inside the neck, which ends at 4.2. The blossoms below repeat the
            // formula for the tips, so both must change together.
            solid.Bar(new(x, 4, z), new(x + i * 0.9f, 7 - MathF.Abs(i) * 0.5f, z), 0.09f, 0.05f, Houses.DarkWood, 4);
            solid.Ball(new(x + i * 0.9f, 7 - MathF.Abs(i) * 0.5f, z), new(0.42f), new SKColor(0xF0, 0xB0, 0xB0), 3, 6);
        }
    }

    private static void Table(Solid solid, float x, float z)
    {
        solid.Ink();
        solid.Box(x, 2, z, 4.8f, 0.4f, 3.4f, Houses.Wood.Lighter(0.2f));
        foreach (var (lx, lz) in ((float, float)[])[(-2, -1.3f), (2, -1.3f), (-2, 1.3f), (2, 1.3f)])
            solid.Bar(new(x + lx, 0, z + lz), new(x + lx, 2, z + lz), 0.22f, 0.22f, Houses.DarkWood, 5);
        // The height 2.4 is that of the table's upper surface, 2 + 0.4.
        Dishes(solid, x, 2.4f, z);
        foreach (var side in (int[])[-1, 1])
        {
            solid.Ink();
            solid.Bar(new(x + side * 3.7f, 0, z), new(x + side * 3.7f, 1.3f, z), 0.8f, 0.9f, Houses.Wood, 8);
        }
    }

    /// <summary>
    /// Builds a low table on a surface at height y, with dishes on its top at y + 1.35.
    /// </summary>
    private static void Low(Solid solid, float x, float z, float y = 0)
    {
        solid.Ink();
        solid.Box(x, y + 1, z, 5.6f, 0.35f, 2.4f, Houses.Wood.Lighter(0.15f));
        solid.Box(x, y, z, 4.6f, 1, 1.6f, Houses.DarkWood);
        Dishes(solid, x, y + 1.35f, z);
    }

    private static void Dishes(Solid solid, float x, float y, float z)
    {
        solid.Ink();
        solid.Bar(new(x - 1.3f, y, z), new(x - 1.3f, y + 1.1f, z), 0.34f, 0.2f, Palette.Silk, 8);
        solid.Bar(new(x, y, z), new(x, y + 0.3f, z), 0.4f, 0.66f, Palette.Azurite, 9);
        // The food is centred 0.12 above the bowl's rim, so it shows as a heap.
        solid.Ball(new(x, y + 0.42f, z), new(0.46f, 0.3f, 0.46f), Palette.Ochre, 4, 7);
        solid.Bar(new(x + 1.4f, y, z + 0.3f), new(x + 1.4f, y + 0.4f, z + 0.3f), 0.2f, 0.3f, Palette.Silk, 8);
    }

    private static void Cauldron(Solid solid, float x, float y, float z)
    {
        SKColor bronze = new(0x6E, 0x8A, 0x62);
        solid.Ink();
        foreach (var (lx, lz) in ((float, float)[])[(-0.9f, 0.7f), (0.9f, 0.7f), (0, -1)])
            solid.Bar(new(x + lx, y, z + lz), new(x + lx * 0.9f, y + 1.7f, z + lz * 0.9f), 0.24f, 0.3f, bronze, 6);
        solid.Bar(new(x, y + 1.5f, z), new(x, y + 3, z), 1.2f, 1.6f, bronze, 12);
        // The fire starts at the rim and narrows to a point, because its end radius is 0.
        solid.Bar(new(x, y + 3, z), new(x, y + 4.8f, z), 0.9f, 0, new SKColor(0xFF, 0x9A, 0x3A), 6);
    }
}
