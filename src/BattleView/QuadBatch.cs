using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>Pictures on four corners that are drawn in one go. Filled anew for each frame; it keeps its room.</summary>
internal sealed class QuadBatch(Material material)
{
    private UiVertex[] corners = [];
    private int[] triangles = [];

    public Material Material => material;

    public int Count { get; private set; }

    /// <summary>Makes room ahead, so that the fight need not.</summary>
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

    /// <summary>Adds a picture around its middle; the two ways lead from there to its right and its upper edge.</summary>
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

    /// <summary>Adds an upright picture on the screen.</summary>
    public void Add(Vector2 middle, Vector2 size, in Rect uv, uint color) =>
        Add(new Vector3(middle, 0), new Vector3(size.X / 2, 0, 0), new Vector3(0, size.Y / 2, 0), uv, color);

    /// <summary>Hands what was added to a camera and begins anew.</summary>
    public void Flush(Camera camera)
    {
        if (Count == 0)
            return;
        var look = new DrawItem { Material = material, Queue = material.Queue, Transform = Matrix4x4.Identity, Alpha = 1 };
        camera.List.Add(look, corners.AsSpan(0, Count * 4), triangles.AsSpan(0, Count * 6));
        Count = 0;
    }
}
