using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <content>Creates terrain meshes whose vertices form a grid and are stored row by row. Also finds the height of the ground.</content>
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

    /// <summary>
    /// Returns the vertex indices of two triangles for each cell of the grid. Neighbouring cells are divided along different diagonals.
    /// </summary>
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

    /// <summary>Creates texture coordinates from 0 to 1: U follows the z axis, V the x axis.</summary>
    public static Vector2[] GenerateSlicedTerrainMeshUV(Vector3[] vertices) =>
        Array.ConvertAll(GenerateTerrainMeshLightmapUV(vertices), static uv => new Vector2(uv.Y, uv.X));

    /// <summary>Creates texture coordinates from 0 to 1: U follows the x axis, V the z axis.</summary>
    public static Vector2[] GenerateTerrainMeshLightmapUV(Vector3[] vertices)
    {
        var box = CalculateBoundingBox(vertices);
        return Array.ConvertAll(vertices, vertex => new Vector2((vertex.X - box.min.X) / box.size.X, (vertex.Z - box.min.Z) / box.size.Z));
    }

    /// <summary>
    /// Calculates a normal for each vertex, as the average of the normals of its triangles. Large and small triangles count the same. A vertex
    /// without triangles gets a zero vector.
    /// </summary>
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

    /// <summary>Moves a point to the height of the ground, ignoring water and bridges. Outside the land the point stays as it is.</summary>
    public static Vector3 GetPointOnLand(Vector3 point) => point with { Y = HeightField.Current.GroundAt(point.X, point.Z) ?? point.Y };

    /// <summary>Normalizes a vector. A zero vector stays zero.</summary>
    public static Vector3 Unit(Vector3 way) => way == Vector3.Zero ? way : Vector3.Normalize(way);

    /// <summary>Calls <paramref name="indices"/> for each cell of the grid, and returns all results in one array.</summary>
    /// <param name="indices">Returns the vertex indices of one cell. The first argument is the index of the cell's first vertex. The second argument
    /// is true for every second cell, like the white squares of a chessboard.</param>
    private static int[] ForCells(int width, int height, Func<int, bool, int[]> indices) =>
    [
        .. from row in Enumerable.Range(0, Math.Max(0, height - 1))
           from column in Enumerable.Range(0, Math.Max(0, width - 1))
           from index in indices(row * width + column, (row + column) % 2 == 0)
           select index,
    ];
}
