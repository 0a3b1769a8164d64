using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// A mesh of many four-cornered pictures that is filled anew whenever one of them changes: soldiers by the thousand, their
/// shadows, numbers. The third texture value of a corner is its opacity.
/// </summary>
public sealed class QuadMesh
{
    private int count;

    public QuadMesh(int capacity = 64)
    {
        Mesh = new Mesh { KeepsIndices = true };
        Reserve(capacity);
        End();
    }

    public Mesh Mesh { get; }

    /// <summary>Starts filling it anew.</summary>
    public void Begin() => count = 0;

    /// <summary>Adds a picture by its corners: lower right, upper right, upper left, lower left.</summary>
    /// <param name="low">Texture place of the lower left corner.</param>
    /// <param name="high">Texture place of the upper right corner.</param>
    public void Add(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector2 low, Vector2 high, float opacity)
    {
        var first = count++ * 4;
        if (first + 4 > Mesh.Positions.Length)
            Reserve(count * 2);
        var positions = Mesh.Positions.AsSpan(first, 4);
        positions[0] = a;
        positions[1] = b;
        positions[2] = c;
        positions[3] = d;
        var places = Mesh.Uvs.AsSpan(first, 4);
        places[0] = new Vector3(high.X, low.Y, opacity);
        places[1] = new Vector3(high.X, high.Y, opacity);
        places[2] = new Vector3(low.X, high.Y, opacity);
        places[3] = new Vector3(low.X, low.Y, opacity);
    }

    /// <summary>Hands the new content to whoever draws it.</summary>
    public void End()
    {
        Mesh.VertexCount = count * 4;
        Mesh.IndexCount = count * 6;
        Mesh.Changed();
    }

    private void Reserve(int quads)
    {
        var positions = Mesh.Positions;
        var uvs = Mesh.Uvs;
        Array.Resize(ref positions, quads * 4);
        Array.Resize(ref uvs, quads * 4);
        var indices = new int[quads * 6];
        for (var (at, corner) = (0, 0); at < indices.Length; corner += 4)
        {
            foreach (var step in (ReadOnlySpan<int>)[0, 2, 1, 0, 3, 2])
                indices[at++] = corner + step;
        }

        Mesh.Positions = positions;
        Mesh.Uvs = uvs;
        Mesh.Indices = indices;
    }
}
