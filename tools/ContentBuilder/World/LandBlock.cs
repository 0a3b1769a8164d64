using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.World;

/// <summary>One square of the land as a model, with all that stands on it for good. Its origin is the corner with the lowest x and z.</summary>
public sealed class LandBlock(Terrain terrain, int column, int row)
{
    /// <summary>How far from its corner a block may reach, in sides: bridges and trees stand out of it.</summary>
    public const float Reach = 1.4f;

    private const int Cells = 20;

    /// <summary>The open sea needs no small facets: this many cells become one.</summary>
    private const int SeaCells = 4;

    private const float DeepSea = Terrain.WaterLevel - 3;

    private const float RoadWidth = 6;

    private readonly float cell = terrain.Ground.BlockSize / Cells;
    private readonly Site site = new(terrain, column, row);

    public Solid Build()
    {
        site.Solid.NoInk();
        Ground();
        foreach (var road in terrain.Roads) Pave(road);
        foreach (var bridge in terrain.Bridges.Where(bridge => site.Holds(bridge.Middle))) Span(bridge);
        var farms = new Farms(site);
        farms.Build();
        Woods.Plant(site, farms.Holds);
        return site.Solid;
    }

    private void Ground()
    {
        var corners = new Vector3[Cells + 1, Cells + 1];
        for (var z = 0; z <= Cells; z++)
        {
            for (var x = 0; x <= Cells; x++) corners[x, z] = Corner(x, z);
        }
        for (var z = 0; z < Cells; z += SeaCells)
        {
            for (var x = 0; x < Cells; x += SeaCells)
            {
                if (IsSea(corners, x, z)) Square(corners, x, z, SeaCells);
                else
                    for (var i = 0; i < SeaCells * SeaCells; i++) Square(corners, x + i % SeaCells, z + i / SeaCells, 1);
            }
        }
    }

    /// <summary>
    /// Corners are moved about a little, the same way for all blocks that share one, and onto summits and banks that are near:
    /// those keep clean edges. In the deep sea they stay: there large facets meet small ones, whose edges must lie in one line.
    /// </summary>
    private Vector3 Corner(int x, int z)
    {
        var (gx, gz) = (column * Cells + x, row * Cells + z);
        var at = new Vector2(gx, gz) * cell;
        var depth = terrain.Height(at);
        if (depth <= DeepSea) return new Vector3(at.X, depth, at.Y);
        if (terrain.Peaks.SummitNear(at, cell / 2) is { } summit) return new Vector3(summit.X, terrain.Height(summit), summit.Y);
        at += new Vector2(Noise.At(gx, gz, 1) - 0.5f, Noise.At(gx, gz, 2) - 0.5f) * 0.6f * cell;
        at = ToBank(at, out var height);
        return new Vector3(at.X, height, at.Y);
    }

    private Vector2 ToBank(Vector2 at, out float height)
    {
        const float reach = 1;
        height = terrain.Height(at);
        if (MathF.Abs(height - Terrain.WaterLevel) > 2.5f) return at;
        var slope = new Vector2(terrain.Height(at + new Vector2(reach, 0)) - height, terrain.Height(at + new Vector2(0, reach)) - height) / reach;
        var way = slope * ((Terrain.WaterLevel - height) / MathF.Max(slope.LengthSquared(), 0.0001f));
        if (way.Length() > cell * 0.42f || MathF.Abs(terrain.Height(at + way) - Terrain.WaterLevel) > 0.4f) return at;
        height = Terrain.WaterLevel;
        return at + way;
    }

    private static bool IsSea(Vector3[,] corners, int x, int z)
    {
        for (var i = 0; i <= SeaCells; i++)
        {
            for (var k = 0; k <= SeaCells; k++)
                if (corners[x + i, z + k].Y > DeepSea) return false;
        }
        return true;
    }

    private void Square(Vector3[,] corners, int x, int z, int size)
    {
        var (a, b) = (corners[x, z], corners[x + size, z]);
        var (c, d) = (corners[x, z + size], corners[x + size, z + size]);
        if ((x + z) / size % 2 == 0)
        {
            Facet(a, b, c);
            Facet(b, d, c);
        }
        else
        {
            Facet(a, d, c);
            Facet(a, b, d);
        }
    }

    private void Facet(Vector3 a, Vector3 b, Vector3 c)
    {
        var middle = (a + b + c) / 3;
        var rise = terrain.Peaks.At(new Vector2(middle.X, middle.Z)).Share;
        var isBank = IsBank(a) || IsBank(b) || IsBank(c);
        site.Triangle(Shown(a), Shown(b), Shown(c), isBank ? Pigments.Bank(middle) : Pigments.Land(middle, rise));
    }

    private static bool IsBank(Vector3 corner) => corner.Y == Terrain.WaterLevel;

    private static Vector3 Shown(Vector3 point) => point with { Y = MathF.Max(Terrain.WaterLevel, point.Y) };

    /// <summary>The part of a road that begins in this block, as a ribbon that lies on the ground.</summary>
    private void Pave(Vector2[] road)
    {
        for (var i = 1; i < road.Length; i++)
        {
            var (from, to) = (road[i - 1], road[i]);
            if (!site.Holds((from + to) / 2) || from == to) continue;
            if (terrain.Height(from) < Terrain.WaterLevel || terrain.Height(to) < Terrain.WaterLevel) continue;
            var (start, end) = (Side(road, i - 1), Side(road, i));
            var color = Palette.Mix(Pigments.Road, Pigments.Foot, Noise.At((int)from.X, (int)from.Y, 6) * 0.3f);
            site.Quad(Lay(from - start), Lay(to - end), Lay(to + end), Lay(from + start), color);
        }
    }

    /// <summary>To the edge of the road, across its direction.</summary>
    private static Vector2 Side(Vector2[] road, int at)
    {
        var way = road[Math.Min(at + 1, road.Length - 1)] - road[Math.Max(at - 1, 0)];
        return Vector2.Normalize(new Vector2(-way.Y, way.X)) * RoadWidth / 2;
    }

    private Vector3 Lay(Vector2 at) => new(at.X, terrain.Height(at) + 0.35f, at.Y);

    private void Span(Bridge bridge)
    {
        using var _ = site.At(bridge.Middle, Bridge.Base, bridge.Turn, Bridge.Scale);
        Houses.Bridge(site.Solid, bridge.Length / Bridge.Scale, Bridge.Width / Bridge.Scale, hasInk: false);
    }
}
