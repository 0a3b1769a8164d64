using System.Numerics;

namespace Hufu.ContentBuilder.World;

/// <summary>
/// The smooth curve that roads and rivers follow. It is a Catmull-Rom spline from the first node to the last, through all nodes between them. The
/// calculation also needs a point before the first node and a point after the last node. The curve doesn't reach these two points.
/// </summary>
public static class Curve
{
    private const int StepsPerNode = 20;

    public static Vector2[] Points(float[][] nodes) => [.. nodes.Select(node => new Vector2(node[0], node[1]))];

    public static float Length(Vector2[] nodes)
    {
        var length = 0f;
        var points = Follow(nodes);
        for (var i = 1; i < points.Length; i++) length += Vector2.Distance(points[i - 1], points[i]);
        return length;
    }

    /// <summary>Returns points along the curve. Their number is <paramref name="stepsPerNode"/> times the number of nodes, plus one.</summary>
    public static Vector2[] Follow(Vector2[] nodes, int stepsPerNode = StepsPerNode)
    {
        Vector2[] points = [2 * nodes[0] - nodes[1], .. nodes, 2 * nodes[^1] - nodes[^2]];
        var steps = stepsPerNode * nodes.Length;
        var way = new Vector2[steps + 1];
        for (var i = 0; i <= steps; i++)
        {
            var place = (float)i / steps * (nodes.Length - 1);
            var first = Math.Min((int)place, nodes.Length - 2);
            way[i] = At(points.AsSpan(first, 4), place - first);
        }
        return way;
    }

    private static Vector2 At(ReadOnlySpan<Vector2> p, float t) =>
        0.5f * (2 * p[1] + t * (p[2] - p[0] + t * (2 * p[0] - 5 * p[1] + 4 * p[2] - p[3] + t * (3 * p[1] - p[0] - 3 * p[2] + p[3]))));
}
