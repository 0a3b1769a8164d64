using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// Triangles with colors and texture places. Plain data with a version, like a texture: change the arrays, then call
/// <see cref="Changed"/>.
/// </summary>
public sealed class Mesh
{
    public string Name { get; init; } = "";

    public Vector3[] Positions { get; set; } = [];

    public Vector3[] Normals { get; set; } = [];

    public Vector4[] Tangents { get; set; } = [];

    /// <summary>Two texture places and one free value for each vertex.</summary>
    public Vector3[] Uvs { get; set; } = [];

    public uint[] Colors { get; set; } = [];

    public int[] Indices { get; set; } = [];

    /// <summary>How much of the arrays is in use, for those that keep room to grow; negative means all.</summary>
    public int VertexCount { get; set; } = -1;

    public int IndexCount { get; set; } = -1;

    /// <summary>The triangles never change within their array: only corners are sent when the mesh has changed.</summary>
    public bool KeepsIndices { get; init; }

    public int Version { get; private set; } = 1;

    internal GpuMesh? Gpu { get; set; }

    public void Changed() => Version++;
}
