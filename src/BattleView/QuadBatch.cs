using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>Collects rectangles with sprites, and draws them in a single call. It is filled again in each frame, without allocating memory.</summary>
internal sealed class QuadBatch(Material material)
{
    private UiVertex[] corners = [];
    private int[] triangles = [];

    public Material Material => material;

    public int Count { get; private set; }

    /// <summary>Allocates memory for a number of rectangles, so that this needn't happen during a fight.</summary>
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

    /// <summary>Adds a rectangle.</summary>
    /// <param name="middle">Its center.</param>
    /// <param name="right">Vector from the center to the middle of the right edge.</param>
    /// <param name="up">Vector from the center to the middle of the upper edge.</param>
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

    /// <summary>Adds a rectangle in screen coordinates.</summary>
    public void Add(Vector2 middle, Vector2 size, in Rect uv, uint color) =>
        Add(new Vector3(middle, 0), new Vector3(size.X / 2, 0, 0), new Vector3(0, size.Y / 2, 0), uv, color);

    /// <summary>Draws all rectangles with a camera, and removes them from the batch.</summary>
    public void Flush(Camera camera)
    {
        if (Count == 0)
            return;
        var look = new DrawItem { Material = material, Queue = material.Queue, Transform = Matrix4x4.Identity, Alpha = 1 };
        camera.List.Add(look, corners.AsSpan(0, Count * 4), triangles.AsSpan(0, Count * 6));
        Count = 0;
    }
}
