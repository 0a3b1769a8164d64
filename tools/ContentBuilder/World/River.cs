using System.Numerics;
using Hufu.ContentBuilder.Paint;

namespace Hufu.ContentBuilder.World;

/// <summary>The bed of a river. Where its line runs through a city it bends around it.</summary>
public sealed class River
{
    /// <summary>The least room between a city and the middle of the river, and how far off the bend begins.</summary>
    private const float Room = 72;
    private const float Bend = 240;

    private readonly Lines _line;
    private readonly float _width;
    private readonly (Vector2 City, Vector2 Shift)[] _bends;

    public River(WorldLayout.River river, IEnumerable<Vector2> cities)
    {
        var line = Curve.Follow(Curve.Points(river.Points), 8);
        (_line, _width) = (new Lines([line]), river.Width);
        _bends = [.. cities.Select(city => (city, Away(line, city))).Where(bend => bend.Item2 != Vector2.Zero)];
    }

    /// <summary>The distance to the middle of the river in widths, up to 2.</summary>
    public float Distance(Vector2 at)
    {
        foreach (var (city, shift) in _bends) at += shift * Noise.Step(Bend, Room, Vector2.Distance(city, at));
        return _line.Distance(at, _width * 2) / _width;
    }

    /// <summary>How far a city would have to move for the river to leave it room.</summary>
    private static Vector2 Away(Vector2[] line, Vector2 city)
    {
        var near = Enumerable.Range(0, line.Length).MinBy(i => Vector2.DistanceSquared(line[i], city));
        var way = Vector2.Normalize(line[Math.Min(near + 1, line.Length - 1)] - line[Math.Max(near - 1, 0)]);
        var across = new Vector2(-way.Y, way.X);
        var distance = Vector2.Dot(city - line[near], across);
        if (Vector2.Distance(city, line[near]) >= Room) return Vector2.Zero;
        return across * ((distance < 0 ? -Room : Room) - distance);
    }
}
