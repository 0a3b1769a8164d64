using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using Hufu.ContentBuilder.Towns;
using SkiaSharp;

namespace Hufu.ContentBuilder.Sieges;

/// <summary>Builds the ground of a siege: the blocks of the map, and around them hills, woods, the attacker's camp and the defender's town.</summary>
public sealed class SiegeLand(SiegePlan plan, Fittings kit)
{
    /// <summary>
    /// The land extends beyond the map by this number of columns on each side, and by <see cref="EndRows"/> rows at both ends. This is as far as the
    /// cameras can see.
    /// </summary>
    private const int SideColumns = 12;
    private const int EndRows = 8;

    /// <summary>
    /// Each hexagon of the map has a dark line along its edge. The line begins at this fraction of the distance from the center to the edge.
    /// </summary>
    private const float Line = 0.965f;
    private const float HillTop = 0.74f;

    private const float PeakHeight = 70;
    private const float RoadWidth = 9;

    /// <summary>Size of the town and of the camp that lie beyond the two ends of the map. X is half the width, Y is the depth.</summary>
    private static readonly Vector2 settled = new(165, 150);

    private static readonly SKColor dry = new(0xBC, 0xA6, 0x68);
    private static readonly SKColor sand = new(0xCA, 0xAE, 0x7A);
    private static readonly SKColor moss = new(0x4C, 0x84, 0x50);
    private static readonly SKColor slope = new(0x4E, 0xA4, 0x86);
    private static readonly SKColor peak = new(0x2A, 0x6C, 0xA4);
    private static readonly SKColor water = new(0x3C, 0x92, 0xA8);

    private readonly Solid s = kit.Solid;
    private readonly Vector2[] roads = [.. plan.Roads().SelectMany(road => road)];
    private readonly Vector2 keep = plan.BaseOf(2).Middle;

    public void Build()
    {
        for (var x = -SideColumns; x < SiegePlan.Columns + SideColumns; x++)
        {
            for (var z = -EndRows; z < SiegePlan.Rows + EndRows; z++)
            {
                var block = plan.At(x, z);
                s.NoInk();
                if (block.Terrain == Hexagon.River)
                    Flood(block);
                else
                    Lay(block);
                if (!block.IsOnMap && block.Terrain != Hexagon.River)
                    Surround(block);
                else if (block.Building == 0)
                    Plant(block);
            }
        }
    }

    private static Vector3 Lift(Vector2 point, float height) => new(point.X, height, point.Y);

    /// <summary>
    /// Returns how far a point is outside the map. x is the distance along the map's width, y the distance along its length. Both are 0 for a point
    /// on the map.
    /// </summary>
    private static Vector2 Outside(Vector2 point) => Vector2.Max(Vector2.Zero, Vector2.Abs(point - SiegePlan.Size / 2) - SiegePlan.Size / 2 - new Vector2(Hexagon.Radius));

    /// <summary>Splits the triangle between a block's centre and two neighbouring corners into smaller triangles.</summary>
    /// <param name="one">The vector from the centre to the first corner.</param>
    /// <param name="other">The vector from the centre to the second corner.</param>
    private static IEnumerable<(Vector2, Vector2, Vector2)> Facets(Vector2 middle, Vector2 one, Vector2 other, int rings)
    {
        for (var i = 0; i < rings; i++)
        {
            for (var k = 0; i + k < rings; k++)
            {
                yield return (Point(i, k), Point(i, k + 1), Point(i + 1, k));
                if (i + k < rings - 1)
                    yield return (Point(i + 1, k), Point(i, k + 1), Point(i + 1, k + 1));
            }
        }

        Vector2 Point(int along, int across) => middle + (one * along + other * across) / rings;
    }

    private static float FromSettlement(Vector2 point) =>
        Vector2.Max(Vector2.Zero, new Vector2(MathF.Abs(point.X - SiegePlan.Size.X / 2), Outside(point).Y) - settled).Length();

    private float HeightAt(Vector2 point)
    {
        var room = MathF.Min(Outside(point).Length(), FromSettlement(point));
        if (plan.At(0, SiegePlan.Rows / 2).Terrain == Hexagon.River)
            room = MathF.Min(room, MathF.Abs(point.Y - SiegePlan.Size.Y / 2) - 2 * Hexagon.RowStep);
        var crag = Noise.Step(0.3f, 0.8f, Noise.Cloud(point.X * 0.014f, point.Y * 0.014f, 3, plan.Number));
        return Noise.Step(6, 90, room) * PeakHeight * (0.08f + crag * (0.75f + Noise.Cloud(point.X * 0.08f, point.Y * 0.08f, 1, 5) * 0.4f));
    }

    private SKColor ColorAt(Vector2 point, Hexagon block)
    {
        var color = Palette.Mix(kit.Look.Meadow, dry, Noise.Step(0.45f, 0.75f, Noise.Cloud(point.X * 0.012f, point.Y * 0.012f, 3, plan.Number)) * 0.75f);
        color = Palette.Mix(color, moss, Noise.Step(0.5f, 0.8f, Noise.Cloud(point.X * 0.03f, point.Y * 0.03f, 2, 17)) * 0.4f);
        if (!block.IsOnMap)
        {
            var height = HeightAt(point) / PeakHeight;
            color = Palette.Mix(color, moss, 0.38f);
            color = Palette.Mix(color, sand, (1 - Noise.Step(0, 14, FromSettlement(point))) * Noise.Step(0, 16, Outside(point).Y) * 0.6f);
            return Palette.Mix(Palette.Mix(color, slope, Noise.Step(0.06f, 0.3f, height)), peak, Noise.Step(0.35f, 0.85f, height));
        }

        color = Palette.Mix(color, sand, (1 - Noise.Step(1, RoadWidth, roads.Min(road => Vector2.Distance(road, point)))) * 0.85f);
        color = Palette.Mix(color, kit.Look.Paving, (1 - Noise.Step(40, 76, Vector2.Distance(point, keep))) * 0.9f);
        return block.Terrain switch { Hexagon.Woods => Palette.Mix(color, moss, 0.8f), Hexagon.Hill => Palette.Mix(color, dry, 0.3f).Lighter(0.08f), _ => color };
    }

    private void Lay(Hexagon block)
    {
        var middle = block.Middle;
        var top = 1f;
        if (block.IsOnMap)
            top = block.Terrain == Hexagon.Hill ? HillTop : Line;
        for (var side = 0; side < 6; side++)
        {
            var one = Hexagon.Spoke(side);
            var other = Hexagon.Spoke(side + 1);
            foreach (var (a, b, c) in Facets(middle, one * top, other * top, block.IsOnMap ? 3 : 2))
                s.Triangle(Raised(a), Raised(b), Raised(c), ColorAt((a + b + c) / 3, block).Darker(kit.Between(0, 0.06f)));
            if (!block.IsOnMap)
                continue;
            var rim = ColorAt(middle + (one + other) / 2, block);
            Strip(middle, side, (Line, 0), (1, 0), rim.Darker(0.2f));
            if (block.Terrain == Hexagon.Hill)
                Strip(middle, side, (HillTop, block.Height), (Line, 0), Palette.Mix(rim, Houses.Wood, 0.4f));
        }

        Vector3 Raised(Vector2 point) => Lift(point, block.IsOnMap ? block.Height : HeightAt(point));
    }

    /// <summary>Builds a block of water. Next to land, it has a bank and shallow water.</summary>
    private void Flood(Hexagon block)
    {
        for (var side = 0; side < 6; side++)
        {
            var one = Hexagon.Spoke(side);
            var other = Hexagon.Spoke(side + 1);
            foreach (var (a, b, c) in Facets(block.Middle, one, other, 2))
                s.Triangle(Lift(a, block.Height), Lift(b, block.Height), Lift(c, block.Height), water.Lighter(kit.Between(0, 0.06f)));
            if (block.IsOnMap)
                Strip(block.Middle, side, (Line, block.Height + 0.05f), (1, block.Height + 0.05f), water.Lighter(0.14f));
            if (plan.Nearest(block.Middle + one + other).Terrain == Hexagon.River)
                continue;
            Strip(block.Middle, side, (0.84f, block.Height), (1, 0), sand);
            Strip(block.Middle, side, (0.68f, block.Height + 0.08f), (0.86f, block.Height + 0.08f), water.Lighter(0.35f));
        }

        var glint = block.Middle + new Vector2(kit.Between(-6, 6), kit.Between(-6, 6));
        kit.Patch(glint.X, glint.Y, kit.Between(4, 8), 0.5f, water.Lighter(0.55f), block.Height + 0.15f);
    }

    /// <summary>Adds a colored strip along one side of a block.</summary>
    /// <param name="inner">Position of the strip's inner edge. Share is 0 at the center of the block and 1 at its border.</param>
    /// <param name="outer">Position of the strip's outer edge, in the same form.</param>
    private void Strip(Vector2 middle, int side, (float Share, float Height) inner, (float Share, float Height) outer, SKColor color)
    {
        s.Quad(Corner(side, inner), Corner(side + 1, inner), Corner(side + 1, outer), Corner(side, outer), color);

        Vector3 Corner(int corner, (float Share, float Height) ring) => Lift(middle + Hexagon.Spoke(corner) * ring.Share, ring.Height);
    }

    /// <summary>Adds plants and rocks to a block. Nothing grows in the middle, where troops stand.</summary>
    private void Plant(Hexagon block)
    {
        for (var corner = 0; corner < 6 && block.Terrain != Hexagon.River; corner++)
        {
            var spot = block.Middle + Vector2.Lerp(Hexagon.Spoke(corner), Hexagon.Spoke(corner + 1), kit.Between(0, 0.5f)) * kit.Between(0.6f, 0.8f);
            if (block.Terrain == Hexagon.Woods)
                Tree(spot, 0, kit.Between(1.5f, 1.9f));
            else if (block.Terrain == Hexagon.Hill && kit.Chance(0.4f))
                kit.Rock(spot.X, spot.Y, kit.Between(2, 3), 1.3f);
            else if (block.Terrain == Hexagon.Plain && kit.Chance(0.2f) && Vector2.Distance(spot, keep) > 76)
                Tuft(spot);
        }
    }

    /// <summary>Adds a tuft of grass, sometimes with flowers.</summary>
    private void Tuft(Vector2 spot)
    {
        var bloom = kit.Chance(0.25f) ? kit.OneOf([Palette.Silk, Palette.GoldLight, .. kit.Look.Leaves]) : (SKColor?)null;
        for (var blade = 0; blade < 5; blade++)
        {
            using var _ = s.At(spot.X + kit.Between(-1.2f, 1.2f), 0, spot.Y + kit.Between(-1, 1), kit.Between(-40, 40), kit.Between(0.7f, 1.2f), lean: blade * 14 - 28);
            s.Triangle(new(-0.35f, 0, 0), new(0.35f, 0, 0), new(0, 2.2f, 0), moss.Lighter(kit.Between(0, 0.15f)));
            if (bloom is { } color && blade % 2 == 0)
                kit.Patch(0, 0, 0.8f, 0.8f, color, 2);
        }
    }

    private void Surround(Hexagon block)
    {
        var isSettled = FromSettlement(block.Middle) == 0;
        if (isSettled && Outside(block.Middle).Y > 6 && kit.Chance(0.85f))
        {
            Settle(block.Middle);
            return;
        }

        for (var corner = 0; corner < 6; corner++)
        {
            var spot = block.Middle + Hexagon.Spoke(corner) * kit.Between(0.25f, 0.85f);
            var isWood = !isSettled && Noise.Cloud(spot.X * 0.02f, spot.Y * 0.02f, 2, 31) > 0.46f;
            if (HeightAt(spot) is var height and < PeakHeight * 0.3f && kit.Chance(isWood ? 0.7f : 0.07f))
                Tree(spot, height - 0.8f, kit.Between(1.4f, 2.1f));
        }
    }

    /// <summary>Builds scenery outside the map: a house at the defender's end, or a tent at the attacker's end.</summary>
    private void Settle(Vector2 middle)
    {
        var first = s.Facets.Count;
        var isTown = middle.Y > SiegePlan.Size.Y / 2 == keep.Y > SiegePlan.Size.Y / 2;
        using (s.At(middle.X, 0, middle.Y, keep.Y > SiegePlan.Size.Y / 2 ? 180 : 0))
        {
            if (isTown)
            {
                using (s.At(0, 0, 0, 0, 1.5f))
                    new Dwellings(kit).House(kit.Between(8, 11), kit.Between(6, 8), kit.Chance(0.3f) ? 2 : 1, kit.OneOf(kit.Look.Roofs));
                kit.Tree(kit.Between(-9, 9), 0, 11, 1.3f);
            }
            else
            {
                using var _ = s.At(kit.Between(-3, 3), 0, kit.Between(-4, 4), kit.Between(0, 360), kit.Between(2, 2.8f));
                CampHouses.Tent(s, Palette.Ochre);
            }
        }

        // Move the house or tent to part 0 of the model. The game draws no dark outlines around part 0, and this scenery needs none.
        for (var i = first; i < s.Facets.Count; i++)
            s.Facets[i] = s.Facets[i] with { Part = 0 };
    }

    private void Tree(Vector2 spot, float height, float size)
    {
        if (kit.Chance(0.72f))
            kit.Conifer(spot.X, height, spot.Y, size);
        else
            kit.Tree(spot.X, height, spot.Y, size * 0.9f);
    }
}
