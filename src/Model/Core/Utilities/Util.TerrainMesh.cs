using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <content>Meshes of land whose corners form a grid, stored row by row, and the ground under a point.</content>
public static partial class Util
{
    public readonly record struct BoundingBox(Vector3 min, Vector3 max)
    {
        public Vector3 center => (min + max) / 2;

        public Vector3 size => max - min;
    }

    public static BoundingBox CalculateBoundingBox(Vector3[] vertices) =>
        new(vertices.Aggregate(new Vector3(float.MaxValue), Vector3.Min), vertices.Aggregate(new Vector3(float.MinValue), Vector3.Max));

    public static int[] GenerateTerrainMeshQuads(int width, int height) => ForCells(width, height, (a, _) => [a, a + 1, a + width + 1, a + width]);

    /// <summary>Two triangles a cell; the diagonals take turns like the squares of a chessboard.</summary>
    public static int[] GenerateTerrainMeshTriangles(int width, int height, bool ccw) => ForCells(width, height, (a, isEven) =>
    {
        var b = a + 1;
        var d = a + width;
        var e = a + width + 1;
        return (isEven, ccw) switch
        {
            (true, true) => [a, d, b, b, d, e],
            (true, false) => [a, b, d, b, e, d],
            (false, true) => [a, d, e, a, e, b],
            (false, false) => [a, e, d, a, b, e],
        };
    });

    /// <summary>Spans the corners from 0 to 1: first along z, then along x.</summary>
    public static Vector2[] GenerateSlicedTerrainMeshUV(Vector3[] vertices) =>
        Array.ConvertAll(GenerateTerrainMeshLightmapUV(vertices), static uv => new Vector2(uv.Y, uv.X));

    /// <summary>Spans the corners from 0 to 1: first along x, then along z.</summary>
    public static Vector2[] GenerateTerrainMeshLightmapUV(Vector3[] vertices)
    {
        var box = CalculateBoundingBox(vertices);
        return Array.ConvertAll(vertices, vertex => new Vector2((vertex.X - box.min.X) / box.size.X, (vertex.Z - box.min.Z) / box.size.Z));
    }

    /// <summary>All triangles at a corner count the same, whatever their size; a corner without any has no normal.</summary>
    public static Vector3[] GenerateTerrainMeshNormals(Vector3[] vertices, int[] triangles)
    {
        var sums = new Vector3[vertices.Length];
        for (var i = 0; i + 2 < triangles.Length; i += 3)
        {
            var first = vertices[triangles[i]];
            var face = Unit(Vector3.Cross(vertices[triangles[i + 1]] - first, vertices[triangles[i + 2]] - first));
            foreach (var corner in triangles.AsSpan(i, 3))
                sums[corner] += face;
        }

        return Array.ConvertAll(sums, Unit);
    }

    /// <summary>The ground itself, also under water and bridges; where there is no land the point stays as it is.</summary>
    public static Vector3 GetPointOnLand(Vector3 point) => point with { Y = HeightField.Current.GroundAt(point.X, point.Z) ?? point.Y };

    /// <summary>The direction of a way; none for one without length.</summary>
    public static Vector3 Unit(Vector3 way) => way == Vector3.Zero ? way : Vector3.Normalize(way);

    /// <param name="indices">Is given a cell's first corner, and whether its row and column add up to an even number.</param>
    private static int[] ForCells(int width, int height, Func<int, bool, int[]> indices) =>
    [
        .. from row in Enumerable.Range(0, Math.Max(0, height - 1))
           from column in Enumerable.Range(0, Math.Max(0, width - 1))
           from index in indices(row * width + column, (row + column) % 2 == 0)
           select index,
    ];
}
