using System.Runtime.CompilerServices;
using Silk.NET.OpenGL;

namespace Hufu.Engine;

/// <summary>
/// Draws a sorted draw list. All vertices and triangles are uploaded at once, and consecutive items that look alike are drawn in one call.
/// </summary>
internal sealed unsafe class ListPainter
{
    /// <summary>
    /// Maximum number of triangle corners in a batch of drawing commands. Without a graphics card, the commands need memory until they are drawn.
    /// This limit keeps that memory at about five megabytes or less.
    /// </summary>
    private const int CornersInPiece = 24_000;

    private readonly GraphicsDevice device;
    private readonly uint layout;
    private readonly uint vertices;
    private readonly uint indices;
    private int[] ordered = new int[24576];
    private int waitingCorners;

    public ListPainter(GraphicsDevice device)
    {
        this.device = device;
        var gl = device.Gl;
        layout = gl.GenVertexArray();
        vertices = gl.GenBuffer();
        indices = gl.GenBuffer();
        device.State.BindVertexArray(layout);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indices);
        var size = (uint)sizeof(UiVertex);
        gl.EnableVertexAttribArray(VertexSlot.Position);
        gl.VertexAttribPointer(VertexSlot.Position, 3, VertexAttribPointerType.Float, false, size, (void*)0);
        gl.EnableVertexAttribArray(VertexSlot.Uv);
        gl.VertexAttribPointer(VertexSlot.Uv, 2, VertexAttribPointerType.Float, false, size, (void*)12);
        gl.EnableVertexAttribArray(VertexSlot.Color);
        gl.VertexAttribPointer(VertexSlot.Color, 4, VertexAttribPointerType.UnsignedByte, true, size, (void*)20);
    }

    public void Draw(DrawList list) => Draw(list, 0, list.Count);

    /// <summary>
    /// Draws the items from index <paramref name="first"/> up to, but not including, <paramref name="end"/>. The indices refer to the drawing order.
    /// </summary>
    public void Draw(DrawList list, int first, int end)
    {
        if (first >= end)
            return;
        Send(list, first, end);
        var offset = 0;
        for (var place = first; place < end;)
        {
            ref readonly var item = ref list.InOrder(place);
            var program = device.Shaders.Get(item.Material);
            program.Use(item.Material, item.Texture);
            program.Place(item);
            if (item.Mesh != null)
            {
                DrawMesh(item.Mesh, item.FirstIndex, item.IndexCount);
                place++;
                continue;
            }

            var count = item.IndexCount;
            for (place++; place < end && DrawItem.LookAlike(item, list.InOrder(place)); place++)
                count += list.InOrder(place).IndexCount;
            device.State.BindVertexArray(layout);
            DrawTriangles(offset, count);
            offset += count;
        }
    }

    /// <summary>Returns the index of the first item that isn't opaque, in drawing order.</summary>
    public int FindClear(DrawList list)
    {
        var place = 0;
        while (place < list.Count && device.Shaders.Get(list.InOrder(place).Material).Look.Blend == BlendMode.Opaque)
            place++;
        return place;
    }

    /// <summary>
    /// Returns the index of the first label or bar in drawing order. Labels and bars come last, because they are drawn on top of everything else.
    /// </summary>
    public int FindLabels(DrawList list)
    {
        var place = list.Count;
        while (place > 0 && IsLabel(list.InOrder(place - 1)))
            place--;
        return place;
    }

    /// <summary>Draws a rectangle that covers the whole target. The shader calculates the corners, so no mesh is needed.</summary>
    public void DrawOverAll()
    {
        device.State.BindVertexArray(layout);
        device.Gl.DrawArrays(PrimitiveType.Triangles, 0, 6);
    }

    private bool IsLabel(in DrawItem item) => item.Queue >= Panels.FirstQueue && !device.Shaders.Get(item.Material).Look.TestsDepth;

    private void DrawMesh(Mesh mesh, int first, int count)
    {
        if (mesh.Gpu is not { } gpu || !gpu.BelongsTo(device))
            mesh.Gpu = gpu = new GpuMesh(device);
        gpu.Bind(mesh);
        DrawTriangles(first, count == 0 ? gpu.IndexCount : count);
    }

    /// <summary>
    /// Draws triangles in batches of limited size. Without a graphics card, drawing commands need memory while they wait to be drawn. With small
    /// batches, fewer commands wait at the same time.
    /// </summary>
    private void DrawTriangles(int first, int corners)
    {
        for (var end = first + corners; first < end;)
        {
            var count = Math.Min(end - first, CornersInPiece - waitingCorners);
            device.Gl.DrawElements(PrimitiveType.Triangles, (uint)count, DrawElementsType.UnsignedInt, (void*)(first * sizeof(int)));
            first += count;
            waitingCorners += count;
            if (waitingCorners < CornersInPiece)
                continue;
            device.State.EndPiece();
            waitingCorners = 0;
        }
    }

    /// <summary>
    /// Uploads the vertices of the list, and the triangles of the items that will be drawn. The triangles are uploaded in drawing order.
    /// </summary>
    private void Send(DrawList list, int first, int end)
    {
        var corners = list.Vertices;
        if (corners.Length == 0)
            return;
        var triangles = list.Indices;
        if (ordered.Length < triangles.Length)
            ordered = new int[triangles.Length * 2];
        var length = 0;
        for (var place = first; place < end; place++)
        {
            ref readonly var item = ref list.InOrder(place);
            if (item.Mesh != null)
                continue;
            triangles.Slice(item.FirstIndex, item.IndexCount).CopyTo(ordered.AsSpan(length));
            length += item.IndexCount;
        }

        var gl = device.Gl;
        device.State.BindVertexArray(layout);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        Replace(BufferTargetARB.ArrayBuffer, corners);
        Replace<int>(BufferTargetARB.ElementArrayBuffer, ordered.AsSpan(0, length));
    }

    /// <summary>
    /// Fills a buffer. Allocates new memory for it each time, because the driver would otherwise wait until the old content has been drawn.
    /// </summary>
    private void Replace<T>(BufferTargetARB target, ReadOnlySpan<T> content)
        where T : unmanaged
    {
        var size = (nuint)(content.Length * Unsafe.SizeOf<T>());
        device.Gl.BufferData(target, size, null, BufferUsageARB.StreamDraw);
        fixed (T* data = content)
            device.Gl.BufferSubData(target, 0, size, data);
    }
}
