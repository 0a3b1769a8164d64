using System.Numerics;
using Hufu.ContentBuilder.Paint;

namespace Hufu.ContentBuilder.World;

/// <summary>
/// The triangles from which the land is built. They only approximate the exact heights of <see cref="Terrain"/>. Objects on the ground must use the
/// heights from this class, otherwise they would float above the triangles or sink into them.
/// </summary>
public sealed class Surface(Terrain terrain)
{
    /// <summary>
    /// Number of cells along one side of a block. The land consists of square blocks. A cell is a square that consists of two triangles.
    /// </summary>
    public const int Cells = 20;

    private readonly Dictionary<(int X, int Z), Vector3> corners = [];

    public float Cell { get; } = terrain.Ground.BlockSize / Cells;

    /// <summary>Returns the position of a grid corner. The grid covers the whole world.</summary>
    public Vector3 Corner(int x, int z) => corners.TryGetValue((x, z), out var corner) ? corner : corners[(x, z)] = Place(x, z);

    /// <summary>Returns the two facets that cover a square of the ground.</summary>
    /// <param name="size">Side length of the square in cells.</param>
    public (Vector3 A, Vector3 B, Vector3 C)[] Facets(int x, int z, int size = 1)
    {
        var a = Corner(x, z);
        var b = Corner(x + size, z);
        var c = Corner(x, z + size);
        var d = Corner(x + size, z + size);
        // Split the square into two triangles along its higher diagonal. With the lower diagonal, mountain ridges would get notches. If both
        // diagonals are about equally high, choose one at random.
        return b.Y + c.Y + Noise.At(x, z, 14) - 0.5f > a.Y + d.Y ? [(a, b, c), (b, d, c)] : [(a, d, c), (a, b, d)];
    }

    public float HeightAt(Vector2 at)
    {
        var (x, z) = ((int)MathF.Floor(at.X / Cell), (int)MathF.Floor(at.Y / Cell));
        for (var i = 0; i < 9; i++)
        {
            foreach (var (a, b, c) in Facets(x + i % 3 - 1, z + i / 3 - 1))
            {
                var first = b - a;
                var second = c - a;
                var way = new Vector2(at.X - a.X, at.Y - a.Z);
                var area = first.X * second.Z - first.Z * second.X;
                var (u, v) = ((way.X * second.Z - way.Y * second.X) / area, (first.X * way.Y - first.Z * way.X) / area);
                if (u >= 0 && v >= 0 && u + v <= 1) return a.Y + first.Y * u + second.Y * v;
            }
        }
        return terrain.Height(at);
    }

    /// <summary>
    /// Returns the position of a grid corner. Most corners are moved a little at random, so that the land looks natural. A corner that is very close
    /// to a summit is moved onto the summit. Corners on the bottom of the sea aren't moved. Large and small triangles meet there, and moved corners
    /// would leave gaps between them.
    /// </summary>
    private Vector3 Place(int x, int z)
    {
        var at = new Vector2(x, z) * Cell;
        if (terrain.Height(at) > -terrain.Ground.WaterDepth)
            at = terrain.Peaks.SummitNear(at, Cell / 2) ?? at + new Vector2(Noise.At(x, z, 1) - 0.5f, Noise.At(x, z, 2) - 0.5f) * 0.6f * Cell;
        return new Vector3(at.X, terrain.Height(at), at.Y);
    }
}
