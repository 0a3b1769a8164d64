using System.Numerics;
using SkiaSharp;

namespace Hufu.ContentBuilder.Towns;

/// <summary>Remembers which land of a town is already in use. Houses, fields and trees are only added on free land.</summary>
public sealed class Plots
{
    private readonly List<SKRect> areas = [];
    private readonly List<(Vector2 From, Vector2 To, float Half)> strips = [];

    public void Take(SKRect area) => areas.Add(area);

    public void Take(IReadOnlyList<Vector2> line, float width)
    {
        for (var i = 1; i < line.Count; i++)
            strips.Add((line[i - 1], line[i], width / 2));
    }

    public bool IsFree(SKRect area) =>
        !areas.Exists(area.IntersectsWith) && Spots(area).All(spot => strips.TrueForAll(strip => Distance(spot, strip.From, strip.To) > strip.Half));

    /// <summary>Returns the distance of a point from the edge of the nearest road or river.</summary>
    public float ToStrip(Vector2 spot) => strips.Min(strip => Distance(spot, strip.From, strip.To) - strip.Half);

    public static SKRect Around(float x, float z, float width, float depth) => SKRect.Create(x - width / 2, z - depth / 2, width, depth);

    private static IEnumerable<Vector2> Spots(SKRect area) =>
        from x in (float[])[area.Left, area.MidX, area.Right] from z in (float[])[area.Top, area.MidY, area.Bottom] select new Vector2(x, z);

    private static float Distance(Vector2 spot, Vector2 from, Vector2 to)
    {
        var way = to - from;
        return Vector2.Distance(spot, from + way * Math.Clamp(Vector2.Dot(spot - from, way) / way.LengthSquared(), 0, 1));
    }
}
