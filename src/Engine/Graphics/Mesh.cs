using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// Triangles with colors and texture places. Plain data with a version, like a texture: change the arrays, then call
/// <see cref="Changed"/>.
/// </summary>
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

    /// <summary>Two texture places and one free value for each vertex.</summary>
    public ref Vector3[] Uvs => ref Held.Uvs;

    public ref uint[] Colors => ref Held.Colors;

    public ref int[] Indices => ref Held.Indices;

    /// <summary>How much of the arrays is in use, for those that keep room to grow; negative means all.</summary>
    public int VertexCount { get; set; } = -1;

    public int IndexCount { get; set; } = -1;

    /// <summary>So many of the first indices belong to simple shapes that are only drawn from afar.</summary>
    internal int FarIndices { get; set; }

    /// <summary>So many of the last indices belong to what takes the place of those from near.</summary>
    internal int NearIndices { get; set; }

    /// <summary>The triangles never change within their array: only corners are sent when the mesh has changed.</summary>
    public bool KeepsIndices { get; init; }

    public int Version { get; private set; } = 1;

    /// <summary>Whether its facets belong to parts with ink lines: their number is the alpha of their colors.</summary>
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

    /// <summary>A ball around all corners.</summary>
    public Sphere Bounds => new((Box.Low + Box.High) / 2, Vector3.Distance(Box.Low, Box.High) / 2);

    /// <summary>What all corners lie in.</summary>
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

    /// <summary>Makes the same mesh from its file once more. With it the arrays take no room while only the device needs them.</summary>
    internal Func<Mesh>? ReadAgain { private get; set; }

    private Arrays Held => held ??= ReadAgain!().Held;

    /// <summary>A copy whose corners and colors can change by themselves.</summary>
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

    /// <summary>The indices that show it at a place; no count means all.</summary>
    internal (int First, int Count) ShapeFor(Camera camera, Vector3 place)
    {
        if (FarIndices + NearIndices == 0)
            return default;
        return camera.IsFar(place) ? (0, UsedIndices - NearIndices) : (FarIndices, UsedIndices - FarIndices);
    }

    /// <summary>Takes now the memory that it would take when it is first seen.</summary>
    public void Prepare()
    {
        if (GraphicsDevice.Current is { } device)
            Gpu ??= new GpuMesh(device);
    }

    /// <summary>The device has the arrays now. What is asked in every frame stays known.</summary>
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
