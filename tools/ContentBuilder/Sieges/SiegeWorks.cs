/*
 * Each public method adds one building or obstacle to the solid of the given Fittings, standing
 * around the local origin with the ground at y = 0. SiegeFiles creates a new instance and a new
 * solid for every model, calls one method and then writes the solid, so calls never build on each
 * other there. Shapes are stacked by hand: the base height of an upper part repeats the sum of the
 * heights below it, and these numbers must change together. Mountain, Crags and Ruin also draw
 * random numbers from the kit, so an added or reordered draw changes the pieces after it.
 */
using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using Hufu.ContentBuilder.Towns;
using SkiaSharp;

namespace Hufu.ContentBuilder.Sieges;

/// <summary>
/// Builds the buildings and obstacles on the blocks of a siege (the hexagonal fields of its map). If troops can stand on a building's block, the
/// front of the block stays free for them.
/// </summary>
/// <param name="color">Color of the side that owns the building, for roofs and banners.</param>
public sealed class SiegeWorks(Fittings kit, SKColor color)
{
    /// <summary>
    /// This is 24, the distance along x between the centres of two neighbouring columns. Walls and
    /// gates reach from x = -12 to 12.
    /// </summary>
    private const float WallLength = Hexagon.ColumnStep;
    private const float WallHeight = 8.5f;
    private const float WallDepth = 6;
    private const float GateWidth = 14;

    private static readonly SKColor charred = new(0x3A, 0x32, 0x30);
    private static readonly SKColor rock = new(0x96, 0x9C, 0x9C);
    /// <summary>
    /// Mirrors parts across an axis as a factor. Palisade also picks entries by stake % 2, so there
    /// must be exactly two.
    /// </summary>
    private static readonly int[] sides = [-1, 1];

    private readonly Solid s = kit.Solid;

    public void Base()
    {
        Houses.Podium(s, 27, 20, 3.4f);
        // The last argument lifts the hall onto the podium, so it must equal the podium's height.
        Houses.Hall(s, 20, 13.5f, 6.4f, 3, color, 3.4f);
        foreach (var side in sides)
            Houses.Banner(s, side * 15 - 2, 10, 22, color);
    }

    public void Tower()
    {
        s.Ink();
        s.Box(0, 0, 0, 14, 2, 14, Houses.Stone.Darker(0.1f), 0.94f);
        s.Box(0, 2, 0, 11.5f, 14, 11.5f, Houses.Stone, 0.76f);
        s.Box(0, 2, 5.5f, 3, 4.6f, 0.8f, Houses.DarkWood);
        s.Box(0, 9, 4.9f, 4.2f, 7, 0.5f, color);
        s.Ink();
        s.Box(0, 16, 0, 11, 1.6f, 11, Houses.Wood, 1.12f);
        // The storeys end at 2, 2 + 14 = 16 and 16 + 1.6 = 17.6, which is where the hall starts.
        Houses.Hall(s, 9, 8.4f, 4.4f, 1, color, 17.6f);
    }

    /// <summary>Builds two round granaries and some sacks.</summary>
    public void Barn()
    {
        foreach (var side in sides)
        {
            var foot = new Vector3(side * 6, 0, -7.5f);
            var radius = 5.2f + side * 0.5f;
            // The left granary is 7 high and the right one 9. Their eaves have radii of 5.9 and
            // 6.9 with only 12 between the centres, so at equal heights they would cut into each
            // other.
            var height = 8 + side;
            s.Ink();
            s.Bar(foot, foot + Vector3.UnitY * height, radius, radius, Fittings.Plaster, 10);
            // The band is 0.2 wider than the wall, otherwise it would vanish inside it.
            s.Bar(foot + Vector3.UnitY * (height - 3.4f), foot + Vector3.UnitY * height, radius + 0.2f, radius + 0.2f, color, 10);
            s.Ink();
            s.Bar(foot + Vector3.UnitY * height, foot + Vector3.UnitY * (height + 6), radius + 1.2f, 0.4f, Palette.Gold, 10);
            for (var sack = 0; sack < 3; sack++)
            {
                s.Ink();
                // Integer division puts sacks 0 and 1 on the ground (y = 1.2) and sack 2 on top of
                // them (y = 2.8).
                s.Ball(new(side * (10.5f + sack % 2 * 1.6f), 1.2f + sack / 2 * 1.6f, sack * 1.3f - 1), new(1.7f, 1.3f, 1.5f), Fittings.Thatch.Lighter(0.25f));
            }
        }

        Houses.Banner(s, -13, -4, 20, color);
    }

    /// <summary>Builds tents and a rack of spears.</summary>
    public void Barrack()
    {
        foreach (var (x, z, size) in ((float, float, float)[])[(0, -8, 2.9f), (-10, -2, 1.8f), (10, -2, 1.8f)])
        {
            using var _ = s.At(x, 0, z, 0, size);
            CampHouses.Tent(s, color);
        }

        s.Ink();
        s.Box(-9, 3.4f, 6, 6, 0.5f, 0.5f, Houses.DarkWood);
        // The spears lean back from z = 6.8 to 5.4 and pass the rail's height at about z = 6.2, so
        // they seem to rest on it.
        for (var spear = 0; spear < 4; spear++)
            s.Bar(new(-11.2f + spear * 1.5f, 0, 6.8f), new(-11.2f + spear * 1.5f, 7.5f, 5.4f), 0.26f, 0.12f, Palette.Silk, 4);
        Houses.Banner(s, 7.5f, -9, 21, color);
    }

    /// <summary>Builds a watchtower in a half circle of stakes.</summary>
    public void Stronghold()
    {
        foreach (var turn in (int[])[-60, 0, 60])
        {
            // The turn has to come before the shift in the next scope. That way each row of stakes
            // swings around the block's centre instead of spinning on the spot.
            using var around = s.At(0, 0, 0, turn);
            using var _ = s.At(0, 0, -12.4f, 0, 1.4f);
            Props.Stakes(s, 10, 3.6f);
        }

        using (s.At(0, 0, -7))
        {
            s.Ink();
            // Scaling a corner by 0.8 pulls the top of the post towards the tower's axis. This
            // relies on the surrounding scope having its origin there. The posts end at 13, where
            // the roof begins.
            foreach (var corner in Solid.Ring(0, 0, 0, 7, 6))
                s.Bar(corner, corner * 0.8f + Vector3.UnitY * 13, 0.55f, 0.45f, Houses.Wood, 4);
            s.Box(0, 8, 0, 8, 2.2f, 7, Fittings.Timber);
            Houses.Roof(s, 13, 11, 10, 4, color);
        }

        foreach (var side in sides)
            Houses.Banner(s, side * 11 - 2, -3, 17, color);
    }

    /// <summary>Builds a stone wall.</summary>
    /// <param name="grade">From 1 to 3. A wall of grade 3 has a turret.</param>
    public void StoneWall(int grade)
    {
        Masonry(0, WallLength, grade == 1 ? WallHeight * 0.75f : WallHeight);
        if (grade < 3)
        {
            // The panel is 0.1 deeper than the wall, so it shows on both faces.
            s.Box(0, 2.4f, 0, 3, 4.6f, WallDepth + 0.1f, color);
            return;
        }

        s.Ink();
        s.Box(0, 0, 0, 11, WallHeight + 2.5f, 9.5f, Houses.Stone.Lighter(0.08f), 0.9f);
        Houses.Hall(s, 7.6f, 6.4f, 3.2f, 1, color, WallHeight + 2.5f);
    }

    public void StoneGate()
    {
        var pier = (WallLength - GateWidth) / 2;
        // Each pier is (24 - 14) / 2 = 5 long with its centre at 9.5, so it fills x = 7 to 12 and
        // ends flush with a wall.
        foreach (var side in sides)
            Masonry(side * (GateWidth + pier) / 2, pier, WallHeight);
        s.Ink();
        // The lintel is 22 long and so rests on 4 units of each pier. Its height of 2.4 hides the
        // battlements below it, which are 1.6 high.
        s.Box(0, WallHeight, 0, GateWidth + 8, 2.4f, WallDepth + 1.4f, Houses.Stone.Lighter(0.15f));
        Houses.Hall(s, 15, 6.4f, 3.8f, 2, color, WallHeight + 2.4f);
    }

    public void WoodenWall(int grade)
    {
        // The scale enlarges the stakes in length too: 13.3 * 1.82 is about 24, the length of a
        // wall. The earth bank and the panel are built after the scope ends, in normal size.
        using (s.At(0, 0, 0, 0, 1.82f))
            Props.Stakes(s, 13.3f, 3 + grade * 0.5f);
        s.Box(0, 0, 0, WallLength, 1.4f, 5, Houses.Earth, 0.96f);
        s.Box(0, 2.4f, 0, 3, 4.2f, 2.6f, color);
    }

    public void WoodenGate()
    {
        foreach (var side in sides)
        {
            using (s.At(side * 9.2f, 0, 0, 0, 1.82f))
                Props.Stakes(s, 3.4f, 4);
            s.Ink();
            s.Box(side * 6.4f, 0, 0, 2, 13, 2, Houses.Column);
        }

        s.Box(0, 11, 0, 17, 1.6f, 1.8f, Houses.Wood);
        Houses.Roof(s, 13, 20, 7, 3.6f, color, 0.7f);
    }

    /// <summary>Builds a barrier of crossed stakes on a beam.</summary>
    public void Palisade()
    {
        s.Ink();
        s.Bar(new(-WallLength / 2, 2.8f, 0), new(WallLength / 2, 2.8f, 0), 0.7f, 0.7f, Houses.DarkWood);
        for (var stake = 0; stake < 12; stake++)
        {
            var x = stake * 2 - 11;
            // Neighbouring stakes lean in opposite directions. A stake runs from z = -lean at the
            // ground to 1.5 * lean at height 7, so it crosses z = 0 at 7 / 2.5 = 2.8, exactly the
            // height of the beam. Change these numbers only together.
            var lean = sides[stake % 2] * 3.2f;
            s.Ink();
            s.Bar(new(x, 0, -lean), new(x, 7, lean * 1.5f), 0.65f, 0.2f, Fittings.Timber, 5);
        }
    }

    public void Mountain()
    {
        SKColor[] rings = [new(0x6C, 0xAC, 0x7C), new(0x48, 0xA0, 0x8A), new(0x34, 0x84, 0x9C), new(0x2A, 0x6C, 0xA4)];
        s.NoInk();
        foreach (var (x, z, radius, height) in ((float, float, float, float)[])[(1, -2, 15, 29), (-8, 5, 9, 16), (8, 6, 8, 12)])
        {
            // Five rings of seven corners, each twisted by 0.4 of a corner against the one below.
            // The lowest lies 3 below the ground, and the highest shrinks to a point. The arrays
            // are essential: inner rings are used by two bands, and a lazy query would draw new
            // random reaches each time and tear the surface open.
            var levels = Enumerable.Range(0, rings.Length + 1).Select(level => Enumerable.Range(0, 7).Select(corner =>
            {
                var share = (float)level / rings.Length;
                var angle = (corner + level * 0.4f) * MathF.Tau / 7;
                var reach = radius * MathF.Pow(1 - share, 0.85f) * kit.Between(0.8f, 1.1f);
                return new Vector3(x + MathF.Cos(angle) * reach, height * share - 3, z - MathF.Sin(angle) * reach);
            }).ToArray()).ToArray();
            // Colours depend on altitude, so low peaks stay greener: height 29 uses rings 0, 1, 2,
            // 3, but height 12 uses 0, 0, 1, 1. Math.Min keeps the index in range for peaks higher
            // than 22.
            for (var level = 0; level < rings.Length; level++)
                s.Band(levels[level], levels[level + 1], rings[Math.Min(level, (int)(level * height / 22))]);
        }
    }

    /// <summary>Builds a group of leaning rocks with moss on top. The middle one is the tallest.</summary>
    public void Crags(int count)
    {
        for (var i = 0; i < count; i++)
        {
            // Rock 0 stands in the middle and the others are spread evenly around it, 90 degrees
            // apart for a count of 5. The count must be at least 2, because 1 makes this 0 / 0 and
            // the angle NaN.
            using var around = s.At(0, 0, 0, i * 360f / (count - 1) + count * 20);
            // Starting 1 below the ground keeps the foot of a tilted rock buried.
            using var _ = s.At(0, -1, i == 0 ? 0 : kit.Between(6, 8.5f), kit.Between(0, 90), tilt: kit.Between(-12, 12));
            var (radius, height) = i == 0 ? (7, 9f + count) : (kit.Between(3.4f, 5), kit.Between(4.5f, 9));
            s.Ink();
            s.Bar(Vector3.Zero, Vector3.UnitY * height, radius, radius * 0.68f, rock.Darker(kit.Between(0, 0.2f)), 5);
            s.Bar(Vector3.UnitY * height, new(0.3f, height + 1.4f, 0), radius * 0.68f, radius * 0.3f, i % 2 == 0 ? kit.Look.Meadow : rock, 5);
        }
    }

    public void Ruin()
    {
        kit.Disc(0, 0, 25, 23, charred.Lighter(0.22f), 0.3f);
        for (var piece = 0; piece < 16; piece++)
        {
            using var _ = s.At(kit.Between(-8, 8), 0, kit.Between(-7, 7), kit.Between(0, 180), tilt: kit.Between(-25, 25));
            s.Ink();
            // Pieces 0, 4, 8 and 12 become charred beams, the other twelve blocks of rubble.
            if (piece % 4 == 0)
                s.Bar(Vector3.Zero, new(2, kit.Between(5, 9), 0), 0.6f, 0.4f, charred, 4);
            else
                s.Box(0, -0.5f, 0, kit.Between(2.5f, 6), kit.Between(1.5f, 4), kit.Between(2, 4), Houses.Stone.Darker(kit.Between(0.1f, 0.45f)), 0.85f);
        }
    }

    /// <summary>Builds a section of a stone wall, with battlements at the front and at the back.</summary>
    private void Masonry(float x, float length, float height)
    {
        s.Ink();
        s.Box(x, 0, 0, length, height, WallDepth, kit.Look.Masonry);
        s.Box(x, 0, 0, length, 1.8f, WallDepth + 1.2f, kit.Look.Masonry.Darker(0.14f));
        s.Box(x, height, 0, length, 0.1f, WallDepth - 2, kit.Look.Masonry.Darker(0.2f));
        // Battlements are 1.8 wide and repeat every 3 units, beginning 1.5 from the end. A length
        // of 24 gives eight of them, and the rhythm continues across adjoining walls.
        for (var along = 1.5f; along < length; along += 3)
        {
            foreach (var side in sides)
                s.Box(x - length / 2 + along, height, side * (WallDepth / 2 - 0.5f), 1.8f, 1.6f, 1, kit.Look.Masonry.Lighter(0.25f));
        }
    }
}
