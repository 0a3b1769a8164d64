using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.World;

/// <summary>
/// A smooth curve through a list of points, used for roads and borders. A position on the curve is a number from 0 (start) to 1 (end). The positions
/// of the points are evenly spaced, even if the points are not equally far apart. For example, 5 points are always at 0, 0.25, 0.5, 0.75 and 1. If
/// the first and the last point are the same, the curve is a closed loop without a corner at this point.
/// </summary>
public readonly struct CRSpline
{
    private const int LengthStepsPerPoint = 20;
    private const float SamePlace = 1e-10f;

    private readonly Vector3[] pts;

    private CRSpline(Vector3[] points) => pts = points;

    public static CRSpline CreateFromPath(IReadOnlyList<Vector3> path, bool reverse = false)
    {
        if (path.Count < 2)
            throw new ArgumentException("A curve needs two points.", nameof(path));
        var points = new Vector3[path.Count + 2];
        for (var i = 0; i < path.Count; i++)
            points[i + 1] = path[i];
        var isClosed = Vector3.DistanceSquared(path[0], path[^1]) < SamePlace;
        points[0] = isClosed ? path[^2] : 2 * path[0] - path[1];
        points[^1] = isClosed ? path[1] : 2 * path[^1] - path[^2];
        if (reverse)
            Array.Reverse(points);
        return new CRSpline(points);
    }

    /// <summary>
    /// Returns the point at a fraction of the curve, from 0 to 1. Because sections differ in length, 0.5 isn't necessarily half the way.
    /// </summary>
    public Vector3 Interp(float t)
    {
        var place = (pts.Length - 3) * Math.Max(t, 0);
        var part = Math.Min((int)place, pts.Length - 4);
        var u = place - part;
        return CurvePath.Between(pts[part], pts[part + 1], pts[part + 2], pts[part + 3], u);
    }

    public float Length()
    {
        var steps = LengthStepsPerPoint * (pts.Length - 2);
        var length = 0f;
        var last = Interp(0);
        for (var i = 1; i <= steps; i++)
        {
            var next = Interp((float)i / steps);
            length += Vector3.Distance(last, next);
            last = next;
        }

        return length;
    }
}
