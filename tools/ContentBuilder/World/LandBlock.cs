using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.World;

/// <summary>
/// Builds a square block of the land as a model, with everything on it that never changes, such as roads and trees. The model's origin is the corner
/// with the lowest x and z.
/// </summary>
public sealed class LandBlock(Terrain terrain, int column, int row)
{
    /// <summary>
    /// How far the model of a block can extend from its origin, as a multiple of the block's side length. More than 1, because bridges and trees can
    /// extend beyond the edge of the block.
    /// </summary>
    public const float Reach = 1.4f;

    /// <summary>On the open sea, this many cells in each direction are combined into one, because plain water needs no small facets.</summary>
    private const int SeaCells = 4;

    private const float RoadsideWidth = 4;

    private readonly Site site = new(terrain, column, row);
    private readonly List<Facet> ground = [];

    public Solid Build()
    {
        Ground();
        foreach (var road in terrain.Roads) Paving.Lay(site, road);
        foreach (var crossing in terrain.Crossings.Where(crossing => site.Holds(crossing.Middle))) Waterworks.Build(site, crossing);
        var farms = new Farms(site);
        farms.Build();
        var landmarks = new Landmarks(site, farms.Holds);
        landmarks.Build();
        Woods.Plant(site, at => farms.Holds(at) || landmarks.Holds(at));
        return site.Finish();
    }

    private void Ground()
    {
        for (var z = row * Surface.Cells; z < (row + 1) * Surface.Cells; z += SeaCells)
        {
            for (var x = column * Surface.Cells; x < (column + 1) * Surface.Cells; x += SeaCells)
            {
                var facets = IsSea(x, z)
                    ? site.Surface.Facets(x, z, SeaCells)
                    : Enumerable.Range(0, SeaCells * SeaCells).SelectMany(i => site.Surface.Facets(x + i % SeaCells, z + i / SeaCells));
                foreach (var (a, b, c) in facets) Facet(a, b, c);
            }
        }
        var picture = new GroundPicture(ground, at => terrain.IsFree(at, RoadsideWidth));
        site.Solid.Build(near: () => Lay(ground), far: () => Lay(FarGround.Find(ground, picture)));
    }

    private void Lay(IEnumerable<Facet> facets)
    {
        foreach (var facet in facets) site.Triangle(facet.A, facet.B, facet.C, facet.Color);
    }

    private bool IsSea(int x, int z) => Enumerable.Range(0, (SeaCells + 1) * (SeaCells + 1))
        .All(i => site.Surface.Corner(x + i % (SeaCells + 1), z + i / (SeaCells + 1)).Y <= -terrain.Ground.WaterDepth);

    /// <summary>Adds a triangle of the ground. Splits triangles near the water, so that the colors of the shore form smooth bands.</summary>
    private void Facet(Vector3 a, Vector3 b, Vector3 c)
    {
        var middle = (a + b + c) / 3;
        var grain = Noise.At((int)(middle.X * 3), (int)(middle.Z * 3), 4);
        List<Vector3> rest = [a, b, c];
        foreach (var (top, color) in Pigments.Shores)
        {
            Fill(Cut(rest, top, -1), color.Lighter(grain * 0.045f));
            rest = Cut(rest, top, 1);
        }
        Fill(rest, ColorOf(middle, MathF.Abs(Vector3.Normalize(Vector3.Cross(b - a, c - a)).Y)));
    }

    /// <summary>
    /// Returns the color of the land at a point. The land is greener near water, worn beside roads and around cities, dark under trees and in
    /// hollows, and rocky on steep slopes.
    /// </summary>
    /// <param name="level">1 for level ground, 0 for a vertical wall.</param>
    private SKColor ColorOf(Vector3 middle, float level)
    {
        const float around = 22;
        var at = new Vector2(middle.X, middle.Z);
        var (height, rise) = terrain.Look(at);
        var shore = terrain.Shore(at);
        var low = 1 - Noise.Step(0.1f, 0.35f, rise);
        var color = Pigments.Land(middle with { Y = MathF.Max(middle.Y, 0) }, rise, terrain.Dryness(at) - Noise.Step(Terrain.FarFromWater, 15, shore) * 0.3f);
        var trodden = 0f;
        if (terrain.IsNearCity(at, 62)) trodden = 0.7f;
        else if (terrain.IsNearCity(at, 76)) trodden = 0.35f;
        var worn = MathF.Max(Noise.Step(30, 3, terrain.DistanceToRoad(at, 30)) * 0.5f, trodden);
        color = Palette.Mix(color, Pigments.Foot, worn);
        if (terrain.IsFree(at, 0)) color = Palette.Mix(color, Pigments.ForestFloor, terrain.Grove(at) * low * 0.6f);
        color = Palette.Mix(color, Pigments.Rock, Noise.Step(0.86f, 0.68f, level) * low * 0.6f);
        if (shore < around) return color;
        var mean = (terrain.Height(at + new Vector2(around, 0)) + terrain.Height(at - new Vector2(around, 0))
            + terrain.Height(at + new Vector2(0, around)) + terrain.Height(at - new Vector2(0, around))) / 4;
        var bulge = Math.Clamp((height - mean) / 7, -1, 1);
        return bulge > 0 ? Palette.Mix(color, Pigments.Sunlit, bulge * 0.3f * low) : Palette.Mix(color, Pigments.Hollow, -bulge * 0.36f);
    }

    private void Fill(List<Vector3> shape, SKColor color)
    {
        static Vector3 Shown(Vector3 point) => point with { Y = MathF.Max(Terrain.WaterLevel, point.Y) };

        for (var i = 2; i < shape.Count; i++) ground.Add(new Facet(Shown(shape[0]), Shown(shape[i - 1]), Shown(shape[i]), color, 0));
    }

    /// <summary>Cuts a polygon at a height, and returns the part above it (with <paramref name="side"/> 1) or below it (with -1).</summary>
    private static List<Vector3> Cut(List<Vector3> shape, float height, int side)
    {
        var kept = new List<Vector3>();
        for (var i = 0; i < shape.Count; i++)
        {
            var (from, to) = (shape[i], shape[(i + 1) % shape.Count]);
            if (from.Y > height == side > 0) kept.Add(from);
            if (from.Y > height == to.Y > height) continue;
            var (low, high) = from.Y < to.Y ? (from, to) : (to, from);
            kept.Add(Vector3.Lerp(low, high, (height - low.Y) / (high.Y - low.Y)));
        }
        return kept;
    }
}
