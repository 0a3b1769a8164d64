using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.World;

/// <summary>
/// One square of the land as a model: facets in the pigments of old blue-green scrolls, roads, bridges and woods. Its
/// origin is the corner with the lowest x and z.
/// </summary>
public sealed class LandBlock(Terrain terrain, int column, int row)
{
    /// <summary>How far from its corner a block may reach, in sides: bridges and trees stand out of it.</summary>
    public const float Reach = 1.4f;

    private const int Cells = 20;

    /// <summary>The open sea needs no small facets: this many cells become one.</summary>
    private const int SeaCells = 4;

    private const float DeepSea = Terrain.WaterLevel - 3;

    private const float RoadWidth = 5;
    private const float WoodStep = 17;
    private const float TreeSize = 1.8f;

    private static readonly SKColor Foot = new(0xCE, 0xAF, 0x7A);
    private static readonly SKColor Meadow = new(0x8C, 0xAE, 0x70);
    private static readonly SKColor Slope = new(0x4E, 0xA4, 0x86);
    private static readonly SKColor Peak = new(0x2A, 0x6C, 0xA4);
    private static readonly SKColor Shore = new(0xE0, 0xC8, 0x94);
    private static readonly SKColor Water = new(0x74, 0xBE, 0xBC);
    private static readonly SKColor DeepWater = new(0x3A, 0x8E, 0xA2);
    private static readonly SKColor Road = new(0xE0, 0xC4, 0x92);
    private static readonly SKColor Pine = new(0x23, 0x6B, 0x5C);
    private static readonly SKColor Maple = new(0xD0, 0x5A, 0x38);
    private static readonly SKColor Blossom = new(0xF0, 0xB0, 0xB0);

    private readonly Vector2 _corner = new Vector2(column, row) * terrain.Ground.BlockSize;
    private readonly float _cell = terrain.Ground.BlockSize / Cells;
    private readonly Solid _solid = new();

    public Solid Build()
    {
        _solid.NoInk();
        Ground();
        foreach (var road in terrain.Roads) Pave(road);
        foreach (var bridge in terrain.Bridges.Where(bridge => Holds(bridge.Middle))) Span(bridge);
        Plant();
        return _solid;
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
    /// Corners are moved about a little, the same way for both blocks that share one. Those in the deep sea are not: there
    /// large facets meet small ones, whose edges must lie in one line.
    /// </summary>
    private Vector3 Corner(int x, int z)
    {
        var (gx, gz) = (column * Cells + x, row * Cells + z);
        var at = new Vector2(gx, gz) * _cell;
        var depth = terrain.Height(at);
        if (depth <= DeepSea) return new Vector3(at.X, depth, at.Y);
        if (x % Cells != 0) at.X += (Noise.At(gx, gz, 1) - 0.5f) * 0.6f * _cell;
        if (z % Cells != 0) at.Y += (Noise.At(gx, gz, 2) - 0.5f) * 0.6f * _cell;
        return new Vector3(at.X, terrain.Height(at), at.Y);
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
        var color = Color((a + b + c) / 3);
        Triangle(Shown(a), Shown(b), Shown(c), color);
    }

    private static Vector3 Shown(Vector3 point) => point with { Y = MathF.Max(Terrain.WaterLevel, point.Y) };

    internal static SKColor Color(Vector3 at)
    {
        var grain = Noise.At((int)(at.X * 3), (int)(at.Z * 3), 4) - 0.5f;
        if (at.Y < Terrain.WaterLevel + 0.1f)
            return Palette.Mix(Water, DeepWater, Math.Clamp(Noise.Step(0, -4.5f, at.Y) + grain * 0.16f, 0, 1));
        if (at.Y < Terrain.WaterLevel + 1.1f) return Shore;

        var height = at.Y / 150 + grain * 0.1f;
        // Turned away from the axes, along which the noise would show straight edges.
        var (u, v) = (at.X * 0.8f + at.Z * 0.6f, at.Z * 0.8f - at.X * 0.6f);
        var bend = Noise.Smooth(u * 0.03f, v * 0.03f, 8) * 1.1f;
        var dry = Noise.Cloud(u * 0.014f + bend, v * 0.014f + bend, 3, 4);
        var color = Palette.Mix(Meadow, Foot, Noise.Step(0.38f, 0.68f, dry));
        color = Palette.Mix(color, Foot, Noise.Step(0.08f, 0.16f, height));
        color = Palette.Mix(color, Slope, Noise.Step(0.17f, 0.36f, height));
        color = Palette.Mix(color, Peak, Noise.Step(0.42f, 0.8f, height));
        return Palette.Mix(color, SKColors.White, 0.05f + grain * 0.08f);
    }

    /// <summary>The part of a road that begins in this block, as a ribbon that lies on the ground.</summary>
    private void Pave(Vector2[] road)
    {
        for (var i = 1; i < road.Length; i++)
        {
            var (from, to) = (road[i - 1], road[i]);
            if (!Holds((from + to) / 2) || from == to) continue;
            if (terrain.Height(from) < Terrain.WaterLevel || terrain.Height(to) < Terrain.WaterLevel) continue;
            var (start, end) = (Side(road, i - 1), Side(road, i));
            var color = Palette.Mix(Road, Foot, Noise.At((int)from.X, (int)from.Y, 6) * 0.3f);
            Quad(Lay(from - start), Lay(to - end), Lay(to + end), Lay(from + start), color);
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
        var place = bridge.Middle - _corner;
        using var _ = _solid.At(-place.X, Bridge.Base, place.Y, bridge.Turn, Bridge.Scale);
        Houses.Bridge(_solid, bridge.Length / Bridge.Scale, Bridge.Width / Bridge.Scale, hasInk: false);
    }

    /// <summary>Woods where the noise is thick: pines on slopes, maples and blossoms in the plain.</summary>
    private void Plant()
    {
        for (var x = 0f; x < terrain.Ground.BlockSize; x += WoodStep)
        {
            for (var z = 0f; z < terrain.Ground.BlockSize; z += WoodStep)
            {
                var (kx, kz) = ((int)(_corner.X + x), (int)(_corner.Y + z));
                var at = _corner + new Vector2(x + Noise.At(kx, kz, 5) * WoodStep, z + Noise.At(kx, kz, 6) * WoodStep);
                if (!Holds(at) || Noise.Cloud(at.X * 0.011f, at.Y * 0.011f, 2, 24) < 0.47f) continue;
                var height = terrain.Height(at);
                if (height < 1 || height > 70 || terrain.DistanceToRoad(at, 12) < 10 || terrain.IsNearCity(at, 48)) continue;
                Tree(at, height, TreeSize * (1.25f + Noise.At(kx, kz, 7) * 0.9f), Noise.At(kx, kz, 8));
            }
        }
    }

    /// <summary>As few facets as a tree can have: there are thousands.</summary>
    private void Tree(Vector2 at, float height, float size, float kind)
    {
        var foot = new Vector3(at.X, height - 0.3f, at.Y);
        if (kind < 0.72f)
        {
            var color = Pine.Lighter(kind * 0.16f);
            Cone(foot + new Vector3(0, 0.7f, 0) * size, 1.3f * size, 2.5f * size, color, kind);
            Cone(foot + new Vector3(0, 2.1f, 0) * size, 0.95f * size, 2.3f * size, color.Lighter(0.1f), kind + 0.1f);
            return;
        }
        var leaves = kind < 0.88f ? Slope.Darker(0.15f) : kind < 0.95f ? Maple : Blossom;
        Cone(foot + new Vector3(0, 1.2f, 0) * size, 1.35f * size, 1.4f * size, leaves.Lighter(0.06f), kind);
        Cone(foot + new Vector3(0, 1.2f, 0) * size, 1.35f * size, -1.2f * size, leaves.Darker(0.08f), kind);
    }

    private void Cone(Vector3 foot, float radius, float height, SKColor color, float turn)
    {
        const int sides = 5;
        var tip = foot + new Vector3(0, height, 0);
        for (var i = 0; i < sides; i++)
        {
            Vector3 Rim(int at)
            {
                var (sin, cos) = MathF.SinCos((at + turn * 3) * MathF.Tau / sides);
                return foot + new Vector3(cos * radius, 0, sin * radius);
            }

            if (height > 0) Triangle(Rim(i), tip, Rim(i + 1), color);
            else Triangle(Rim(i + 1), tip, Rim(i), color);
        }
    }

    private bool Holds(Vector2 at) =>
        at.X >= _corner.X && at.Y >= _corner.Y
        && at.X < _corner.X + terrain.Ground.BlockSize && at.Y < _corner.Y + terrain.Ground.BlockSize;

    private void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, SKColor color)
    {
        Triangle(a, b, c, color);
        Triangle(a, c, d, color);
    }

    /// <summary>Takes places of the world; solids count x the other way.</summary>
    private void Triangle(Vector3 a, Vector3 b, Vector3 c, SKColor color)
    {
        Vector3 Place(Vector3 point) => new(_corner.X - point.X, point.Y, point.Z - _corner.Y);

        _solid.Triangle(Place(a), Place(b), Place(c), color);
    }
}
