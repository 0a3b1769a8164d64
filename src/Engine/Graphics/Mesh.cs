using System.Numerics;

namespace Hufu.Engine;

/// <summary>A mesh of triangles. After changing its arrays, call <see cref="Changed"/> so that they are uploaded again.</summary>
public sealed class Mesh
{
    private Box box;
    private int boxVersion;
    private uint[]? inkOf;
    private bool hasInk;
    private Arrays? held = new();

    public string Name { get; init; } = "";

    public ref Vector3[] Positions => ref Held.Positions;

    public ref Vector3[] Normals => ref Held.Normals;

    public ref Vector4[] Tangents => ref Held.Tangents;

    /// <summary>Texture coordinates (x and y) and one value for the shader (z) for each vertex.</summary>
    public ref Vector3[] Uvs => ref Held.Uvs;

    public ref uint[] Colors => ref Held.Colors;

    public ref int[] Indices => ref Held.Indices;

    /// <summary>Number of vertices in use, if the array is larger than needed. Negative if all are in use.</summary>
    public int VertexCount { get; set; } = -1;

    public int IndexCount { get; set; } = -1;

    /// <summary>
    /// Number of indices at the start of <see cref="Indices"/> that belong to simplified shapes. They are only drawn if the mesh is far from the
    /// camera.
    /// </summary>
    internal int FarIndices { get; set; }

    /// <summary>
    /// Number of indices at the end of <see cref="Indices"/> that belong to detailed shapes. They are only drawn if the mesh is near the camera.
    /// </summary>
    internal int NearIndices { get; set; }

    /// <summary>Whether the triangles stay the same when the mesh changes, so that only the vertices must be uploaded again.</summary>
    public bool KeepsIndices { get; init; }

    public int Version { get; private set; } = 1;

    /// <summary>
    /// Whether the mesh has dark outlines. The alpha of its vertex colors decides this: 255 means no outline, and any lower value means an outline.
    /// Only use this property for opaque meshes. In other meshes, alpha means transparency.
    /// </summary>
    public bool HasInk
    {
        get
        {
            if (held != null && inkOf != held.Colors)
            {
                inkOf = held.Colors;
                hasInk = inkOf.AsSpan().ContainsAnyExceptInRange(0xFF000000, uint.MaxValue);
            }

            return hasInk;
        }
    }

    /// <summary>A sphere that contains all vertices.</summary>
    public Sphere Bounds => new((Box.Low + Box.High) / 2, Vector3.Distance(Box.Low, Box.High) / 2);

    /// <summary>The bounding box of all vertices.</summary>
    public Box Box
    {
        get
        {
            if (boxVersion != Version)
            {
                boxVersion = Version;
                box = Box.Around(Positions.AsSpan(0, UsedVertices));
            }

            return box;
        }
    }

    internal int UsedVertices => VertexCount < 0 ? Positions.Length : VertexCount;

    internal int UsedIndices => IndexCount < 0 ? Indices.Length : IndexCount;

    internal GpuMesh? Gpu { get; set; }

    /// <summary>
    /// Reads the mesh from its file again. Set this function to save memory: the arrays are then freed after their upload to the graphics device. If
    /// they are needed later, this function reads them again.
    /// </summary>
    internal Func<Mesh>? ReadAgain { private get; set; }

    private Arrays Held => held ??= ReadAgain!().Held;

    /// <summary>Creates a copy whose positions and colors can be changed independently.</summary>
    public Mesh Copy() => new()
    {
        Name = Name,
        Positions = [.. Positions],
        Normals = Normals,
        Tangents = Tangents,
        Uvs = Uvs,
        Colors = [.. Colors],
        Indices = Indices,
        VertexCount = VertexCount,
        IndexCount = IndexCount,
        KeepsIndices = KeepsIndices,
        FarIndices = FarIndices,
        NearIndices = NearIndices,
    };

    public void Changed()
    {
        Version++;
        if (ReadAgain == null)
            return;
        _ = Held;
        ReadAgain = null;
    }

    /// <summary>
    /// Returns which part of <see cref="Indices"/> to draw. A mesh can contain simplified shapes, which are only drawn far from the camera, and
    /// detailed shapes, which are only drawn near the camera.
    /// </summary>
    /// <param name="place">Center of the mesh in the world.</param>
    /// <returns>Position of the first index, and the number of indices. If the number is 0, all indices are drawn.</returns>
    internal (int First, int Count) ShapeFor(Camera camera, Vector3 place)
    {
        if (FarIndices + NearIndices == 0)
            return default;
        return camera.IsFar(place) ? (0, UsedIndices - NearIndices) : (FarIndices, UsedIndices - FarIndices);
    }

    /// <summary>Allocates the graphics resources now instead of when the mesh is first drawn.</summary>
    public void Prepare()
    {
        if (GraphicsDevice.Current is { } device)
            Gpu ??= new GpuMesh(device);
    }

    /// <summary>
    /// Frees the arrays after their upload to the graphics device, if <see cref="ReadAgain"/> can read them again. Keeps the values that are still
    /// needed for drawing, such as the bounding box.
    /// </summary>
    internal void LetGo()
    {
        if (ReadAgain == null || held == null)
            return;
        VertexCount = UsedVertices;
        IndexCount = UsedIndices;
        _ = Box;
        _ = HasInk;
        inkOf = null;
        held = null;
    }

    private sealed class Arrays
    {
        public Vector3[] Positions = [];

        public Vector3[] Normals = [];

        public Vector4[] Tangents = [];

        public Vector3[] Uvs = [];

        public uint[] Colors = [];

        public int[] Indices = [];
    }
}
