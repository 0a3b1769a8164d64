using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.World;

/// <summary>Builds the meshes that mark borders: strips along a line on the ground.</summary>
internal static class Ribbon
{
    /// <summary>Distance between two rows of vertices. It is small, so that the strip follows the shape of the ground.</summary>
    private const float RowLength = 6;

    private const float Lift = 0.6f;

    /// <summary>The strip counts as straight if it deviates from a straight line by at most this distance.</summary>
    private const float Slack = 0.5f;

    /// <summary>Returns points along a part of a curve, about <see cref="RowLength"/> apart.</summary>
    /// <param name="start">Position of the first point on the curve, from 0 (start of the curve) to 1 (end of the curve).</param>
    /// <param name="end">Position of the last point on the curve, from 0 to 1.</param>
    public static List<Vector2> Follow(CRSpline curve, float start, float end)
    {
        var rows = Math.Max(1, (int)(curve.Length() * MathF.Abs(end - start) / RowLength));
        var line = new List<Vector2>(rows + 1);
        for (var i = 0; i <= rows; i++)
        {
            var point = curve.Interp(float.Lerp(start, end, (float)i / rows));
            line.Add(new Vector2(point.X, point.Z));
        }

        return line;
    }

    /// <summary>Builds a strip along a line.</summary>
    /// <param name="edges">Where vertices are placed across the strip, in order from one edge of the strip to the other. Left is the distance from
    /// <paramref name="line"/> to the left. A negative number means to the right. TextureX is the horizontal position in the texture, from 0 to
    /// 1.</param>
    /// <param name="first">Direction of the strip at its beginning; null for the direction of the line. If two strips meet, both need the same
    /// direction there, so that their ends fit together.</param>
    /// <param name="last">Direction of the strip at its end; null for the direction of the line.</param>
    public static Mesh Lay(IReadOnlyList<Vector2> line, ReadOnlySpan<(float Left, float TextureX)> edges, Vector2? first = null, Vector2? last = null)
    {
        var columns = edges.Length;
        var mesh = new Mesh
        {
            Positions = new Vector3[line.Count * columns],
            Uvs = new Vector3[line.Count * columns],
        };
        var along = 0f;
        for (var row = 0; row < line.Count; row++)
        {
            along += row > 0 ? Vector2.Distance(line[row - 1], line[row]) : 0;
            var wanted = row == line.Count - 1 ? last : null;
            if (row == 0)
                wanted = first;
            var left = LeftOf(line, row, wanted);
            for (var column = 0; column < columns; column++)
            {
                var place = line[row] + left * edges[column].Left;
                var corner = row * columns + column;
                mesh.Positions[corner] = WorldGround.GetPointOnLand(new Vector3(place.X, 0, place.Y)) + new Vector3(0, Lift, 0);
                mesh.Uvs[corner] = new Vector3(edges[column].TextureX, along, 0);
            }
        }

        mesh.Indices = [.. Join(mesh.Positions, columns)];
        return mesh;
    }

    /// <summary>Returns the triangles of the strip. Leaves out rows of vertices where the strip is straight.</summary>
    private static IEnumerable<int> Join(Vector3[] corners, int columns)
    {
        var last = corners.Length - columns;
        for (int from = 0, to; from < last; from = to)
        {
            to = from + columns;
            while (to < last && IsStraight(corners, columns, from, to + columns))
                to += columns;
            for (var column = 1; column < columns; column++)
            {
                var a = from + column;
                var b = to + column;
                foreach (var corner in (int[])[b, a, a - 1, b, a - 1, b - 1])
                    yield return corner;
            }
        }
    }

    /// <summary>Returns whether the strip is straight between two rows of vertices.</summary>
    private static bool IsStraight(Vector3[] corners, int columns, int from, int to)
    {
        for (var corner = from + columns; corner < to; corner++)
        {
            var (start, end) = (corners[from + corner % columns], corners[to + corner % columns]);
            var onWay = Vector3.Lerp(start, end, (float)(corner / columns - from / columns) / ((to - from) / columns));
            if (Vector3.DistanceSquared(corners[corner], onWay) > Slack * Slack)
                return false;
        }

        return true;
    }

    private static Vector2 LeftOf(IReadOnlyList<Vector2> line, int row, Vector2? way)
    {
        var ahead = way ?? line[Math.Min(row + 1, line.Count - 1)] - line[Math.Max(row - 1, 0)];
        return ahead == Vector2.Zero ? ahead : Vector2.Normalize(new Vector2(-ahead.Y, ahead.X));
    }
}
