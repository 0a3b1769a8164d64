using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.World;

/// <summary>Trees in groves with clear land between them: pines on slopes, maples and blossoms in the plain.</summary>
public static class Woods
{
    private const float Step = 13;

    /// <summary>Nothing grows this near to the middle of a city and of a road.</summary>
    private const float CityRoom = 62;
    private const float RoadRoom = 11;

    private static readonly SKColor Pine = new(0x23, 0x6B, 0x5C);
    private static readonly SKColor Maple = new(0xD0, 0x5A, 0x38);
    private static readonly SKColor Blossom = new(0xF0, 0xB0, 0xB0);

    public static void Plant(Site site, Func<Vector2, bool> isTaken)
    {
        var terrain = site.Terrain;
        site.Solid.NoInk();
        foreach (var (at, x, y) in site.Scatter(Step, 5))
        {
            var (height, rise) = terrain.Look(at);
            if (height < 0.8f || rise > 0.4f || terrain.DistanceToRoad(at, RoadRoom) < RoadRoom || terrain.IsNearCity(at, CityRoom) || isTaken(at)) continue;
            var grove = Noise.Cloud(at.X * 0.014f, at.Y * 0.014f, 2, 24) + Noise.Step(0, 0.12f, rise) * 0.08f;
            var edge = Noise.Step(0.5f, 0.62f, grove);
            if (Noise.At(x, y, 26) > 0.015f + edge * 0.9f) continue;
            // The tallest stand in the middle of a grove. What kind they are changes from grove to grove.
            var size = 2.1f + edge * 0.8f + Noise.At(x, y, 7) * 1.1f;
            var kind = Noise.At(x, y, 8) * 0.6f + Noise.Cloud(at.X * 0.01f, at.Y * 0.01f, 2, 27) * 0.85f - rise;
            using var _ = site.At(at, height - 0.4f, Noise.At(x, y, 9) * 360, size);
            if (kind < 0.68f) Conifer(site.Solid, Pine.Lighter(Noise.At(x, y, 10) * 0.12f));
            else Broadleaf(site.Solid, kind < 0.8f ? Pigments.Slope.Darker(0.12f) : kind < 0.93f ? Maple : Blossom);
        }
    }

    /// <summary>As few facets as a tree can have: there are thousands.</summary>
    private static void Conifer(Solid s, SKColor color)
    {
        Cone(s, 0.5f, 1.3f, 2.6f, color.Darker(0.08f));
        Cone(s, 1.9f, 0.98f, 2.5f, color.Lighter(0.08f));
    }

    private static void Cone(Solid s, float foot, float radius, float height, SKColor color)
    {
        const int sides = 5;
        for (var i = 0; i < sides; i++) s.Triangle(Around(i, sides, radius, foot), Around(i + 1, sides, radius, foot), new(0, foot + height, 0), color);
    }

    /// <summary>A round crown; nobody looks under it.</summary>
    private static void Broadleaf(Solid s, SKColor color)
    {
        const int sides = 5;
        Vector3 Low(int i) => Around(i, sides, 1.05f, 0.2f);
        Vector3 High(int i) => Around(i + 0.5f, sides, 1.35f, 1.6f);
        Vector3 tip = new(0, 3.1f, 0);
        for (var i = 0; i < sides; i++)
        {
            s.Triangle(High(i), High(i + 1), tip, color.Lighter(0.12f));
            s.Triangle(Low(i), Low(i + 1), High(i), color);
            s.Triangle(Low(i + 1), High(i + 1), High(i), color.Lighter(0.04f));
        }
    }

    private static Vector3 Around(float step, int sides, float radius, float height)
    {
        var (sin, cos) = MathF.SinCos(step * MathF.Tau / sides);
        return new Vector3(sin * radius, height, cos * radius);
    }
}
