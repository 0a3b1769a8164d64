using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>Quads that are drawn in a single call. The batch is refilled for each frame, and keeps its memory.</summary>
internal sealed class QuadBatch(Material material)
{
    private UiVertex[] corners = [];
    private int[] triangles = [];

    public Material Material => material;

    public int Count { get; private set; }

    /// <summary>Allocates memory in advance, so that this doesn't happen during the fight.</summary>
    public void Reserve(int quads)
    {
        if (quads * 4 <= corners.Length)
            return;
        Array.Resize(ref corners, quads * 4);
        triangles = new int[quads * 6];
        ReadOnlySpan<int> order = [0, 2, 1, 0, 3, 2];
        for (var i = 0; i < triangles.Length; i++)
            triangles[i] = i / 6 * 4 + order[i % 6];
    }

    /// <summary>Adds a quad. <paramref name="right"/> and <paramref name="up"/> lead from its center to its right and upper edges.</summary>
    public void Add(Vector3 middle, Vector3 right, Vector3 up, in Rect uv, uint color)
    {
        if (Count * 4 == corners.Length)
            Reserve(Math.Max(64, Count * 2));
        var quad = corners.AsSpan(Count++ * 4, 4);
        quad[0] = new UiVertex(middle + right - up, new Vector2(uv.X + uv.Width, uv.Y), color);
        quad[1] = new UiVertex(middle + right + up, new Vector2(uv.X + uv.Width, uv.Y + uv.Height), color);
        quad[2] = new UiVertex(middle - right + up, new Vector2(uv.X, uv.Y + uv.Height), color);
        quad[3] = new UiVertex(middle - right - up, new Vector2(uv.X, uv.Y), color);
    }

    /// <summary>Adds an upright quad in screen coordinates.</summary>
    public void Add(Vector2 middle, Vector2 size, in Rect uv, uint color) =>
        Add(new Vector3(middle, 0), new Vector3(size.X / 2, 0, 0), new Vector3(0, size.Y / 2, 0), uv, color);

    /// <summary>Passes all quads to a camera and empties the batch.</summary>
    public void Flush(Camera camera)
    {
        if (Count == 0)
            return;
        var look = new DrawItem { Material = material, Queue = material.Queue, Transform = Matrix4x4.Identity, Alpha = 1 };
        camera.List.Add(look, corners.AsSpan(0, Count * 4), triangles.AsSpan(0, Count * 6));
        Count = 0;
    }
}
