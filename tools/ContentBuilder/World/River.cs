using System.Numerics;
using Hufu.ContentBuilder.Paint;

namespace Hufu.ContentBuilder.World;

/// <summary>A river. It starts narrow and gets wider. Where a city is in its way, it bends around the city.</summary>
public sealed class River
{
    /// <summary>Minimum distance between a city and the middle of a river. Rivers that would come closer are moved away from the city.</summary>
    private const float CityRoom = 84;
    private const float Bend = 240;

    /// <summary>Number of steps in which a river gets wider.</summary>
    private const int Growth = 6;

    /// <summary>A river has its full width after this fraction of its length.</summary>
    private const float Youth = 0.2f;

    /// <summary>
    /// Minimum distance between the middle and the edge of a river, except at its source. Narrower rivers would disappear between the facets of the
    /// land.
    /// </summary>
    private const float Narrowest = 14;

    /// <summary>At its source, the river is only a point. It reaches its normal width at this distance from the source.</summary>
    private const float Spring = 130;

    private readonly (Lines Line, float Width)[] pieces;
    private readonly (Vector2 City, Vector2 Shift)[] bends;
    private readonly Vector2 source;

    public River(WorldLayout.River river, IEnumerable<Vector2> cities)
    {
        var line = Curve.Follow(Curve.Points(river.Points), 8);
        pieces = [.. Grow(line, river.Width)];
        source = pieces[0].Line.All[0][0];
        bends = [.. cities.Select(city => (city, Away(line, city))).Where(bend => bend.Item2 != Vector2.Zero)];
    }

    /// <summary>
    /// Returns the distance of a point from the river's edge. Negative in the water. Returns <paramref name="limit"/> if the river is further away.
    /// </summary>
    /// <param name="bay">Makes the river wider at this point if positive, and narrower if negative.</param>
    public float Shore(Vector2 at, float limit, float bay)
    {
        at = Straighten(at);
        var growth = MathF.Min(1, Vector2.Distance(at, source) / Spring);
        foreach (var (line, width) in pieces)
        {
            var half = MathF.Max(Narrowest, width * (0.66f + bay * 0.5f)) * growth;
            if (limit + half > 0) limit = MathF.Min(limit, line.Distance(at, limit + half + 1) - half);
        }
        return limit;
    }

    /// <summary>Returns the distance of a point from the river, but at most <paramref name="limit"/>.</summary>
    public float Room(Vector2 at, float limit)
    {
        at = Straighten(at);
        foreach (var (line, width) in pieces) limit = MathF.Min(limit, line.Distance(at, limit + width) - width);
        return limit;
    }

    /// <summary>
    /// Returns the position from which to measure a point's distance to the river's line. The line is stored without the river's bends around cities.
    /// Where a bend moves the river, the point is therefore shifted by the same distance in the opposite direction. Elsewhere, the point is returned
    /// unchanged.
    /// </summary>
    private Vector2 Straighten(Vector2 at)
    {
        foreach (var (city, shift) in bends) at += shift * Noise.Step(Bend, CityRoom, Vector2.Distance(city, at));
        return at;
    }

    private static IEnumerable<(Lines Line, float Width)> Grow(Vector2[] line, float width)
    {
        var step = Math.Max(1, (int)(line.Length * Youth / Growth));
        for (var i = 0; i < Growth; i++)
        {
            var young = width * (i + 1) / (Growth + 1);
            if (young >= Narrowest) yield return (new Lines([line[(i * step)..((i + 1) * step + 1)]]), young);
        }
        yield return (new Lines([line[(Growth * step)..]]), width);
    }

    /// <summary>
    /// Returns how far and in which direction a city would have to move to be at the distance <see cref="CityRoom"/> from the river. Returns zero if
    /// the city is already far enough away. The city isn't really moved: <see cref="Straighten"/> uses the result to bend the river around the city.
    /// </summary>
    private static Vector2 Away(Vector2[] line, Vector2 city)
    {
        var near = Enumerable.Range(0, line.Length).MinBy(i => Vector2.DistanceSquared(line[i], city));
        var way = Vector2.Normalize(line[Math.Min(near + 1, line.Length - 1)] - line[Math.Max(near - 1, 0)]);
        var across = new Vector2(-way.Y, way.X);
        var distance = Vector2.Dot(city - line[near], across);
        if (Vector2.Distance(city, line[near]) >= CityRoom) return Vector2.Zero;
        return across * ((distance < 0 ? -CityRoom : CityRoom) - distance);
    }
}
