/*
 * Keeps a mesh's vertices and indices in OpenGL buffers and uploads them again only when the
 * mesh's version differs from the last one seen. Bind is the entry point: it binds the vertex
 * array and, for a new version, runs UploadVertices, which places the arrays through Upload, and
 * then UploadIndices. The vertex layout and a kept index array are remembered between uploads to
 * skip repeated work.
 */
using System.Runtime.CompilerServices;
using Silk.NET.OpenGL;

namespace Hufu.Engine;

/// <summary>The copy of a mesh on the graphics device. All vertex arrays are stored one after the other in a single buffer.</summary>
internal sealed unsafe class GpuMesh
{
    private readonly GraphicsDevice device;
    private readonly uint layout;
    private readonly uint vertices;
    private readonly uint indices;
    private int version;
    private int[]? uploadedIndices;
    private int uploadedIndexCount;
    private (int Vertices, int Arrays) shape;

    public GpuMesh(GraphicsDevice device)
    {
        this.device = device;
        layout = device.Gl.GenVertexArray();
        vertices = device.Gl.GenBuffer();
        indices = device.Gl.GenBuffer();
    }

    /// <summary>
    /// Finalizers run on their own thread, but OpenGL calls need a thread with a current context.
    /// The handles are therefore passed to the device.
    /// </summary>
    ~GpuMesh()
    {
        device.Discard(GpuResource.VertexArray, layout);
        device.Discard(GpuResource.Buffer, vertices);
        device.Discard(GpuResource.Buffer, indices);
    }

    public int IndexCount { get; private set; }

    public bool BelongsTo(GraphicsDevice other) => device == other;

    public void Bind(Mesh mesh)
    {
        // Must come before the uploads, because the attribute settings and the index buffer
        // binding are stored in the bound vertex array.
        device.State.BindVertexArray(layout);
        if (version == mesh.Version)
            return;
        version = mesh.Version;
        UploadVertices(mesh);
        UploadIndices(mesh);
        mesh.LetGo();
    }

    private void UploadVertices(Mesh mesh)
    {
        var gl = device.Gl;
        var count = mesh.UsedVertices;
        var arrays = IfAny(mesh.Uvs, 1) | IfAny(mesh.Colors, 2) | IfAny(mesh.Normals, 4) | IfAny(mesh.Tangents, 8);
        // The bytes per vertex must match the element sizes in Upload. For 100 vertices with UVs
        // and colors, the size is 100 * (12 + 12 + 4) = 2800, with UVs at offset 1200 and colors
        // at 2400.
        var size = count * (12 + IfAny(mesh.Uvs, 12) + IfAny(mesh.Colors, 4) + IfAny(mesh.Normals, 12) + IfAny(mesh.Tangents, 16));
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)size, null, version > 1 ? BufferUsageARB.StreamDraw : BufferUsageARB.StaticDraw);
        // Offsets depend only on the vertex count and on which arrays exist, so the attribute
        // pointers stay valid while both are unchanged.
        var isNewShape = shape != (count, arrays);
        shape = (count, arrays);
        var offset = 0;
        Upload(VertexSlot.Position, mesh.Positions, 3, count, ref offset, isNewShape);
        Upload(VertexSlot.Uv, mesh.Uvs, 3, count, ref offset, isNewShape);
        Upload(VertexSlot.Color, mesh.Colors, 4, count, ref offset, isNewShape);
        Upload(VertexSlot.Normal, mesh.Normals, 3, count, ref offset, isNewShape);
        Upload(VertexSlot.Tangent, mesh.Tangents, 4, count, ref offset, isNewShape);

        static int IfAny(Array values, int number) => values.Length > 0 ? number : 0;
    }

    private void Upload<T>(uint slot, T[] values, int parts, int count, ref int offset, bool isNewShape)
        where T : unmanaged
    {
        var gl = device.Gl;
        if (values.Length == 0 || count == 0)
        {
            if (isNewShape)
                gl.DisableVertexAttribArray(slot);
            return;
        }

        if (values.Length < count)
            throw new InvalidOperationException($"A mesh has {count} vertices, but only {values.Length} values for slot {slot}.");
        var size = count * Unsafe.SizeOf<T>();
        fixed (T* data = values)
            gl.BufferSubData(BufferTargetARB.ArrayBuffer, offset, (nuint)size, data);
        if (isNewShape)
        {
            var isColor = slot == VertexSlot.Color;
            gl.EnableVertexAttribArray(slot);
            // Stride 0 means tightly packed values. Colors are normalized, so bytes from 0 to 255
            // reach the shader as 0 to 1.
            gl.VertexAttribPointer(slot, parts, isColor ? VertexAttribPointerType.UnsignedByte : VertexAttribPointerType.Float, isColor, 0, (void*)offset);
        }

        offset += size;
    }

    /// <summary>Uploads the indices. If they never change, this happens only once.</summary>
    private void UploadIndices(Mesh mesh)
    {
        IndexCount = mesh.UsedIndices;
        // Compares the array reference, not the contents, so a kept array must not be changed in
        // place.
        if (mesh.KeepsIndices && uploadedIndices == mesh.Indices && uploadedIndexCount >= IndexCount)
            return;
        uploadedIndices = mesh.KeepsIndices ? mesh.Indices : null;
        // A kept array is uploaded whole. If 300 of 600 indices are used now, a later rise to 450
        // needs no upload.
        uploadedIndexCount = mesh.KeepsIndices ? mesh.Indices.Length : IndexCount;
        var gl = device.Gl;
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indices);
        fixed (int* data = mesh.Indices)
            gl.BufferData(BufferTargetARB.ElementArrayBuffer, (nuint)(uploadedIndexCount * sizeof(int)), data, BufferUsageARB.StaticDraw);
    }
}
