using System.Numerics;

namespace Hufu.Engine;

/// <summary>Finds the parts of a picture that need dark outlines, so that all outlines can be drawn in one call.</summary>
internal sealed class InkPatches
{
    private const int Tile = 8;

    /// <summary>How far the dark outline of an object can extend beyond its edge, in pixels.</summary>
    private const int Margin = 4;

    /// <summary>
    /// If at least this fraction of the picture needs dark outlines, the outlines are drawn over the whole picture at once. That is faster than
    /// drawing them in many small areas.
    /// </summary>
    private const float MostMarked = 0.8f;

    private static readonly int[] quad = [0, 2, 1, 0, 3, 2];

    private readonly DrawList patches = new();
    private bool[] marked = [];
    private Vector2 size;
    private int columns;

    /// <summary>Call this before each new picture, with its size in pixels.</summary>
    public void Clear(int width, int height)
    {
        size = new Vector2(width, height);
        columns = (width + Tile - 1) / Tile;
        Array.Resize(ref marked, columns * ((height + Tile - 1) / Tile));
        Array.Clear(marked);
    }

    /// <summary>Marks the part of the picture that contains a mesh. Dark outlines are only drawn in marked parts.</summary>
    public void Add(Mesh mesh, in Matrix4x4 toView)
    {
        var (near, far) = mesh.Box;
        var (low, high) = (Vector2.One, -Vector2.One);
        for (var i = 0; i < 8; i++)
        {
            var x = (i & 1) == 0 ? near.X : far.X;
            var y = (i & 2) == 0 ? near.Y : far.Y;
            var z = (i & 4) == 0 ? near.Z : far.Z;
            var corner = Vector4.Transform(new Vector3(x, y, z), toView);

            // A corner behind the camera has no position in the picture. In this case, mark the whole picture.
            (low, high) = corner.W <= 0
                ? (-Vector2.One, Vector2.One)
                : (Vector2.Min(low, corner.AsVector2() / corner.W), Vector2.Max(high, corner.AsVector2() / corner.W));
        }

        var (from, to) = (TileAt(low, -Margin), TileAt(high, Margin));
        for (var row = from.Y; row <= to.Y && from.X <= to.X; row++)
            marked.AsSpan(row * columns + from.X, to.X - from.X + 1).Fill(true);
    }

    /// <summary>
    /// Marks the whole picture for dark outlines if most of it is already marked. Drawing the outlines in one large area is faster than in many small
    /// areas.
    /// </summary>
    /// <returns>Whether the whole picture is marked now.</returns>
    public bool TakeAll()
    {
        if (marked.AsSpan().Count(true) < marked.Length * MostMarked)
            return false;
        marked.AsSpan().Fill(true);
        return true;
    }

    /// <summary>
    /// Returns rectangles that cover all parts of the picture that need dark outlines. Their coordinates go from -1 to 1 across the picture.
    /// </summary>
    public DrawList Cover(Material look)
    {
        patches.Clear();
        patches.Begin(new DrawItem { Material = look, Transform = Matrix4x4.Identity, Alpha = 1 });
        for (var row = 0; row * columns < marked.Length; row++)
        {
            var tiles = marked.AsSpan(row * columns, columns);
            for (var end = 0; tiles[end..].IndexOf(true) is >= 0 and var gap;)
            {
                var start = end + gap;
                end = tiles[start..].IndexOf(false) is >= 0 and var length ? start + length : columns;

                // Skip these tiles if the previous row has a run of marked tiles in exactly the same columns. The rectangle of that run already
                // covers these tiles, because each rectangle also includes all matching runs in the rows that follow.
                if (HasExactRun(row - 1, start, end))
                    continue;
                var below = row + 1;
                while (HasExactRun(below, start, end))
                    below++;
                patches.Append([Corner(end, row), Corner(end, below), Corner(start, below), Corner(start, row)], quad);
            }
        }

        patches.Sort();
        return patches;
    }

    private bool HasExactRun(int row, int start, int end)
    {
        if (row < 0 || row * columns >= marked.Length)
            return false;
        var tiles = marked.AsSpan(row * columns, columns);
        var isMarkedBefore = start > 0 && tiles[start - 1];
        var isMarkedAfter = end < columns && tiles[end];
        return !isMarkedBefore && !isMarkedAfter && !tiles[start..end].Contains(false);
    }

    private (int X, int Y) TileAt(Vector2 seen, float beyond)
    {
        var pixel = Vector2.Clamp((seen + Vector2.One) / 2 * size + new Vector2(beyond), Vector2.Zero, size - Vector2.One);
        return ((int)pixel.X / Tile, (int)pixel.Y / Tile);
    }

    private UiVertex Corner(int column, int row) => new(new Vector3(new Vector2(column, row) * (2 * Tile) / size - Vector2.One, 0), default, 0);
}
