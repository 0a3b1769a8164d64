using System.Numerics;
using Hufu.ContentBuilder.Paint;

namespace Hufu.ContentBuilder.World;

/// <summary>The bed of a river: it begins as a brook, and where its line runs through a city it bends around it.</summary>
public sealed class River
{
    /// <summary>The least room between a city and the middle of the river, and how far off the bend begins.</summary>
    private const float CityRoom = 84;
    private const float Bend = 240;

    /// <summary>Pieces in which a river grows to its full width, and the share of its way that this takes.</summary>
    private const int Growth = 6;
    private const float Youth = 0.2f;

    /// <summary>Narrower brooks would be lost between the facets of the land.</summary>
    private const float Narrowest = 14;

    /// <summary>Over so much of its way the brook comes to a point at its spring.</summary>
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

    /// <summary>The distance to its edge, negative in the water; or the limit, if that is less.</summary>
    /// <param name="bay">The share by which it is wider than usual there.</param>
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

    /// <summary>How far a place is from the water, up to a limit.</summary>
    public float Room(Vector2 at, float limit)
    {
        at = Straighten(at);
        foreach (var (line, width) in pieces) limit = MathF.Min(limit, line.Distance(at, limit + width) - width);
        return limit;
    }

    /// <summary>Where a place would lie if the river went its way without bending around cities.</summary>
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

    /// <summary>How far a city would have to move for the river to leave it room.</summary>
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
