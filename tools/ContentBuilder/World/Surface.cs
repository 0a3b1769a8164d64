using System.Numerics;
using Hufu.ContentBuilder.Paint;

namespace Hufu.ContentBuilder.World;

/// <summary>
/// The land in the form of the facets that are drawn. Objects on the ground must use the heights from here, because the facets are only an
/// approximation of the terrain.
/// </summary>
public sealed class Surface(Terrain terrain)
{
    /// <summary>Number of cells along the side of a block.</summary>
    public const int Cells = 20;

    private readonly Dictionary<(int X, int Z), Vector3> corners = [];

    public float Cell { get; } = terrain.Ground.BlockSize / Cells;

    /// <summary>Returns a corner of the grid that covers the whole world.</summary>
    public Vector3 Corner(int x, int z) => corners.TryGetValue((x, z), out var corner) ? corner : corners[(x, z)] = Place(x, z);

    /// <summary>Returns the two facets of a square that is <paramref name="size"/> cells wide.</summary>
    public (Vector3 A, Vector3 B, Vector3 C)[] Facets(int x, int z, int size = 1)
    {
        var a = Corner(x, z);
        var b = Corner(x + size, z);
        var c = Corner(x, z + size);
        var d = Corner(x + size, z + size);
        // Split the square along its higher diagonal, so that ridges aren't interrupted.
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
    /// Returns the position of a grid corner. It is slightly shifted, or moved onto a nearby summit. Corners on the floor of the sea stay in place.
    /// Large facets meet small ones there, and their edges must lie on one line.
    /// </summary>
    private Vector3 Place(int x, int z)
    {
        var at = new Vector2(x, z) * Cell;
        if (terrain.Height(at) > -terrain.Ground.WaterDepth)
            at = terrain.Peaks.SummitNear(at, Cell / 2) ?? at + new Vector2(Noise.At(x, z, 1) - 0.5f, Noise.At(x, z, 2) - 0.5f) * 0.6f * Cell;
        return new Vector3(at.X, terrain.Height(at), at.Y);
    }
}
