using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.World;

/// <summary>Lays the strips of borders along lines on the ground.</summary>
internal static class Ribbon
{
    /// <summary>How far apart the rows of a strip are, so that it follows the ground.</summary>
    private const float RowLength = 6;

    private const float Lift = 0.6f;

    /// <summary>Points along a curve, at nearly even distances.</summary>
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

    /// <summary>Adds a strip beside or over a line. Its texture tells how far across and along each corner lies.</summary>
    /// <param name="edges">The edges of its columns: how far to the left of the line they lie, and what they count as across.</param>
    /// <param name="first">The way in which the strip begins, for one that joins another; null follows the line.</param>
    public static Mesh Lay(IReadOnlyList<Vector2> line, ReadOnlySpan<(float Left, float Across)> edges, Vector2? first = null, Vector2? last = null)
    {
        var columns = edges.Length;
        var mesh = new Mesh
        {
            Positions = new Vector3[line.Count * columns],
            Uvs = new Vector3[line.Count * columns],
            Indices = new int[(line.Count - 1) * (columns - 1) * 6],
        };
        var (along, index) = (0f, 0);
        for (var row = 0; row < line.Count; row++)
        {
            along += row > 0 ? Vector2.Distance(line[row - 1], line[row]) : 0;
            var left = LeftOf(line, row, row == 0 ? first : row == line.Count - 1 ? last : null);
            for (var column = 0; column < columns; column++)
            {
                var place = line[row] + left * edges[column].Left;
                var corner = row * columns + column;
                mesh.Positions[corner] = WorldGround.GetPointOnLand(new Vector3(place.X, 0, place.Y)) + new Vector3(0, Lift, 0);
                mesh.Uvs[corner] = new Vector3(edges[column].Across, along, 0);
                if (row == 0 || column == 0)
                    continue;
                foreach (var back in (ReadOnlySpan<int>)[0, columns, columns + 1, 0, columns + 1, 1])
                    mesh.Indices[index++] = corner - back;
            }
        }

        return mesh;
    }

    private static Vector2 LeftOf(IReadOnlyList<Vector2> line, int row, Vector2? way)
    {
        var ahead = way ?? line[Math.Min(row + 1, line.Count - 1)] - line[Math.Max(row - 1, 0)];
        return ahead == Vector2.Zero ? ahead : Vector2.Normalize(new Vector2(-ahead.Y, ahead.X));
    }
}
