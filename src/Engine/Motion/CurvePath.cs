using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// A smooth path through points (a Catmull-Rom curve). An object that moves along it with <see cref="PointAt"/> keeps a constant speed.
/// </summary>
public sealed class CurvePath
{
    private const int StepsPerPart = 16;

    private readonly Vector3[] points;
    private readonly float[] lengths;
    private readonly bool isStraight;

    /// <param name="points">At least one point. The path passes through all of them.</param>
    /// <param name="straight">Whether the points are connected by straight lines.</param>
    public CurvePath(IReadOnlyList<Vector3> points, bool straight = false)
    {
        if (points.Count == 0)
            throw new ArgumentException("A path needs a point.", nameof(points));
        this.points = [.. points];
        isStraight = straight;
        lengths = new float[Math.Max(0, points.Count - 1) * StepsPerPart + 1];
        var before = this.points[0];
        for (var i = 1; i < lengths.Length; i++)
        {
            var point = Along((float)i / StepsPerPart);
            lengths[i] = lengths[i - 1] + Vector3.Distance(before, point);
            before = point;
        }
    }

    public float Length => lengths[^1];

    /// <summary>Returns a point of the curve between b and c. The curve also depends on a, the point before b, and d, the point after c.</summary>
    /// <param name="t">0 returns b, 1 returns c.</param>
    public static Vector3 Between(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float t) =>
        0.5f * (2 * b + t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * b - a - 3 * c + d))));

    /// <summary>Returns the point at a fraction of the path's length, from 0 to 1.</summary>
    public Vector3 PointAt(float share)
    {
        var way = Math.Clamp(share, 0, 1) * Length;
        var found = Array.BinarySearch(lengths, way);
        if (found >= 0)
            return Along((float)found / StepsPerPart);
        var after = Math.Min(~found, lengths.Length - 1);
        var step = lengths[after] - lengths[after - 1];
        return Along((after - 1 + (way - lengths[after - 1]) / step) / StepsPerPart);
    }

    /// <summary>Returns the direction of the path at a fraction of its length.</summary>
    public Vector3 DirectionAt(float share)
    {
        var way = PointAt(share + 0.001f) - PointAt(share - 0.001f);
        return way == Vector3.Zero ? Vector3.Zero : Vector3.Normalize(way);
    }

    private Vector3 Along(float place)
    {
        var part = Math.Clamp((int)place, 0, Math.Max(0, points.Length - 2));
        var t = place - part;
        var b = points[part];
        var c = points[Math.Min(part + 1, points.Length - 1)];
        if (isStraight)
            return Vector3.Lerp(b, c, t);
        var a = part > 0 ? points[part - 1] : 2 * b - c;
        var d = part + 2 < points.Length ? points[part + 2] : 2 * c - b;
        return Between(a, b, c, d, t);
    }
}
