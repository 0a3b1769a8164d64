using System.Numerics;
using Hufu.ContentBuilder.Paint;
using SkiaSharp;

namespace Hufu.ContentBuilder.World;

/// <summary>Builds roads of stamped earth, with a pale middle between two ruts, and dark edges.</summary>
public static class Paving
{
    private const float HalfWidth = 5.2f;
    private const float Crown = 0.55f;

    /// <summary>Number of road sections that are combined into one in the distant view.</summary>
    private const int FarPiece = 3;

    /// <summary>Ground counts as level if its height differs by less than this.</summary>
    private const float Even = 0.1f;

    private static readonly SKColor rut = new(0xC8, 0xA2, 0x6A);
    private static readonly SKColor shoulder = new(0x9C, 0x78, 0x4A);

    /// <summary>
    /// The strips of a road, from left to right. <c>End</c> is the position of a strip's right edge: -1 is the left edge of the road, 1 the right
    /// edge.
    /// </summary>
    private static readonly (float End, SKColor Color)[] strips = [(-0.72f, shoulder), (-0.3f, rut), (0.3f, Pigments.Road), (0.72f, rut), (1, shoulder)];

    /// <summary>
    /// Builds the part of a road that lies in a block, except under water. In the distant view, the road has longer and fewer sections.
    /// </summary>
    public static void Lay(Site site, Vector2[] road) => site.Solid.Build(near: () => Lay(site, road, 1), far: () => Lay(site, road, FarPiece));

    private static void Lay(Site site, Vector2[] road, int length)
    {
        for (var start = 0; start < road.Length - 1; start += length)
        {
            var last = Math.Min(start + length, road.Length - 1);
            if (length == 1 || IsLevel(site, road, start, last)) Piece(site, road, start, last);
            else
                for (var i = start; i < last; i++) Piece(site, road, i, i + 1);
        }
    }

    /// <summary>
    /// Returns whether the ground is level between two points of a road. Only then can this part of the road be built as one long, straight section.
    /// On uneven ground, small hills would cover parts of such a section.
    /// </summary>
    private static bool IsLevel(Site site, Vector2[] road, int start, int last)
    {
        var height = site.Surface.HeightAt(road[start]);
        return Enumerable.Range(start, last - start + 1).All(i => MathF.Abs(site.Surface.HeightAt(road[i]) - height) < Even);
    }

    private static void Piece(Site site, Vector2[] road, int start, int last)
    {
        var (from, to) = (road[start], road[last]);
        if (!site.Holds((from + to) / 2) || from == to || MathF.Max(site.Terrain.Height(from), site.Terrain.Height(to)) < Terrain.WaterLevel) return;
        var edge = -1f;
        var light = Noise.At((int)from.X, (int)from.Y, 6) * 0.05f;
        foreach (var (end, color) in strips)
        {
            site.Quad(Place(site, road, start, edge), Place(site, road, last, edge), Place(site, road, last, end), Place(site, road, start, end), color.Lighter(light));
            edge = end;
        }
    }

    private static Vector3 Place(Site site, Vector2[] road, int point, float across)
    {
        var way = Vector2.Normalize(road[Math.Min(point + 1, road.Length - 1)] - road[Math.Max(point - 1, 0)]);
        var isVerge = MathF.Abs(across) == 1;
        var ragged = isVerge ? Noise.At((int)road[point].X, (int)road[point].Y, 15 + (int)across) * 0.3f - 0.12f : 0;
        var at = road[point] + new Vector2(-way.Y, way.X) * HalfWidth * across * (1 + ragged);
        return new Vector3(at.X, site.Surface.HeightAt(at) + (isVerge ? 0.15f : Crown), at.Y);
    }
}
