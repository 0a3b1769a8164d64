using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.World;

/// <summary>Adds fields and hamlets around the cities, on level ground that nothing else uses.</summary>
public sealed class Farms(Site site)
{
    private const float Side = 20;
    private const float Path = 0.9f;
    private const int Strips = 6;

    /// <summary>Minimum distance of fields from the nearest city. <see cref="Farthest"/> is the maximum.</summary>
    private const float Nearest = 70;
    private const float Farthest = 150;

    /// <summary>Minimum distance of fields from roads. People stand beside the roads and need this space.</summary>
    private const float Wayside = 29;

    /// <summary>Maximum difference in height between the corners of a field.</summary>
    private const float Level = 5;

    private static readonly SKColor[] crops =
        [new(0x9C, 0xB4, 0x52), new(0xDE, 0xB4, 0x4C), new(0x72, 0xA4, 0x58), new(0xD2, 0xA0, 0x48), new(0xB4, 0xBC, 0x5C), new(0x88, 0xB4, 0x84)];
    private static readonly SKColor dike = new(0xA4, 0x80, 0x50);
    private static readonly SKColor thatch = new(0xC4, 0x96, 0x4C);

    private readonly List<Vector2> taken = [];

    /// <summary>Returns whether a point is inside a field or a hamlet.</summary>
    public bool Holds(Vector2 at) => taken.Any(place => MathF.Abs(place.X - at.X) < Side * 0.75f && MathF.Abs(place.Y - at.Y) < Side * 0.75f);

    public void Build()
    {
        foreach (var (_, x, y) in site.Scatter(Side, 61))
        {
            var at = new Vector2(x + 0.5f, y + 0.5f) * Side;
            if (!site.Holds(at) || !IsFarmland(at)) continue;
            taken.Add(at);
            if (Noise.At(x, y, 62) < 0.14f) Hamlet(at, x, y);
            else Field(at, x, y);
        }
    }

    private bool IsFarmland(Vector2 at)
    {
        var terrain = site.Terrain;
        if (!terrain.IsNearCity(at, Farthest) || terrain.IsNearCity(at, Nearest)) return false;
        if (Noise.Cloud(at.X * 0.016f, at.Y * 0.016f, 2, 63) < 0.53f || !terrain.IsFree(at, Side * 0.6f) || terrain.DistanceToRoad(at, Wayside) < Wayside) return false;
        Vector2[] corners = [at, at + new Vector2(Side, Side) / 2, at - new Vector2(Side, Side) / 2, at + new Vector2(Side, -Side) / 2, at + new Vector2(-Side, Side) / 2];
        var places = corners.Select(terrain.Look).ToArray();
        return places.All(place => place is { Height: > 0.2f, Rise: < 0.02f }) && places.Max(place => place.Height) - places.Min(place => place.Height) < Level;
    }

    /// <summary>
    /// Builds a flat field on a raised piece of earth. The whole field has one crop, in strips that are alternately lighter and darker.
    /// </summary>
    private void Field(Vector2 at, int x, int y)
    {
        var crop = crops[(int)(Noise.At(x, y, 64) * crops.Length)];
        var isAlong = Noise.At(x, y, 65) < 0.5f;
        const float half = Side / 2 - Path;
        Vector2[] corners = [at + new Vector2(-Side, -Side) / 2, at + new Vector2(Side, -Side) / 2, at + new Vector2(Side, Side) / 2, at + new Vector2(-Side, Side) / 2];
        var top = corners.Append(at).Max(site.Surface.HeightAt) + 0.7f;
        using (site.At(at, top - Level - 2)) site.Solid.Box(0, 0, 0, Side + 1, Level + 1.7f, Side + 1, dike, 0.94f);
        for (var i = 0; i < Strips; i++)
        {
            var (low, high) = (half * (2f * i / Strips - 1), half * (2f * (i + 1) / Strips - 1));
            Vector3 Lay(float along, float across)
            {
                var place = at + (isAlong ? new Vector2(along, across) : new Vector2(across, along));
                return new Vector3(place.X, top, place.Y);
            }

            // Choose the order of the corners so that the strip is visible from above. From the other side, the strip is invisible.
            var (left, right) = isAlong ? (-half, half) : (half, -half);
            site.Quad(Lay(low, left), Lay(high, left), Lay(high, right), Lay(low, right), i % 2 == 0 ? crop : crop.Darker(0.16f));
        }
    }

    private void Hamlet(Vector2 at, int x, int y)
    {
        for (var i = 0; i < 3; i++)
        {
            var (sin, cos) = MathF.SinCos((i + Noise.At(x, y, 66)) * MathF.Tau / 3);
            var place = at + new Vector2(sin, cos) * Side * 0.36f;
            using var _ = site.At(place, site.Surface.HeightAt(place), Noise.At(x + i, y, 67) * 90, 2.1f + Noise.At(x, y + i, 68) * 0.5f);
            Hut(site.Solid, i == 0 ? Houses.Tile.Lighter(0.16f) : thatch);
        }
    }

    private static void Hut(Solid s, SKColor roof)
    {
        s.Box(0, -0.6f, 0, 3, 2.6f, 2, Houses.Wall);
        Vector3 a = new(-1.8f, 1.8f, 1.45f), b = new(1.8f, 1.8f, 1.45f), c = new(1.8f, 1.8f, -1.45f), d = new(-1.8f, 1.8f, -1.45f);
        Vector3 left = new(-1.5f, 3.7f, 0), right = new(1.5f, 3.7f, 0);
        s.Quad(a, b, right, left, roof);
        s.Quad(c, d, left, right, roof.Darker(0.3f));
        s.Triangle(b, c, right, Houses.Wall.Darker(0.1f));
        s.Triangle(d, a, left, Houses.Wall.Darker(0.1f));
    }
}
