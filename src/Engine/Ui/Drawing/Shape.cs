using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// The triangles of a widget, divided into runs with the same texture and material. The arrays are reused, so building the shape again allocates no
/// memory.
/// </summary>
public sealed class Shape
{
    private UiVertex[] vertices = [];
    private int[] indices = [];
    private Run[] runs = [];

    /// <summary>A part that is drawn with one texture and material. Its indices are relative to its first vertex.</summary>
    internal struct Run
    {
        public Material Material;
        public Texture? Texture;
        public int FirstVertex;
        public int VertexCount;
        public int FirstIndex;
        public int IndexCount;

        /// <summary>The area that these triangles cover. Set by <see cref="Place"/>.</summary>
        public Rect Area;
    }

    /// <summary>Position, rotation and scale that the widget had in its panel when the shape was last built.</summary>
    internal Matrix4x4 Placement { get; set; }

    public int VertexCount { get; private set; }

    public int IndexCount { get; private set; }

    /// <summary>The vertices that were added so far. A derived widget can use this to move or color what its base class has built.</summary>
    public Span<UiVertex> Corners => vertices.AsSpan(0, VertexCount);

    internal int RunCount { get; private set; }

    /// <summary>Removes all triangles and textures, but keeps the arrays for reuse.</summary>
    public void Clear()
    {
        Array.Clear(runs, 0, RunCount);
        VertexCount = IndexCount = RunCount = 0;
    }

    /// <summary>Sets the material and the texture for the triangles that are added next.</summary>
    public void Use(Material material, Texture? texture)
    {
        if (RunCount > 0 && runs[RunCount - 1].Material == material && runs[RunCount - 1].Texture == texture)
            return;
        Grow(ref runs, RunCount + 1);
        runs[RunCount++] = new Run { Material = material, Texture = texture, FirstVertex = VertexCount, FirstIndex = IndexCount };
    }

    /// <summary>Adds a vertex and returns its index for <see cref="Triangle"/>.</summary>
    public int Corner(Vector3 position, Vector2 uv, uint color)
    {
        Grow(ref vertices, VertexCount + 1);
        vertices[VertexCount++] = new UiVertex(position, uv, color);
        return runs[RunCount - 1].VertexCount++;
    }

    public int Corner(float x, float y, float u, float v, uint color) => Corner(new Vector3(x, y, 0), new Vector2(u, v), color);

    public void Triangle(int a, int b, int c)
    {
        Grow(ref indices, IndexCount + 3);
        indices[IndexCount++] = a;
        indices[IndexCount++] = b;
        indices[IndexCount++] = c;
        runs[RunCount - 1].IndexCount += 3;
    }

    /// <summary>Adds a rectangle that shows a part of the texture.</summary>
    /// <param name="place">Position and size in the coordinates of the widget's node.</param>
    /// <param name="uv">The part of the texture, from 0 to 1, measured from the lower left corner.</param>
    /// <param name="top">Color of the upper edge.</param>
    /// <param name="bottom">Color of the lower edge.</param>
    public void Quad(Rect place, Rect uv, uint top, uint bottom)
    {
        if (place.Width == 0 || place.Height == 0)
            return;
        var first = Corner(place.X, place.Y, uv.X, uv.Y, bottom);
        Corner(place.X, place.Top, uv.X, uv.Top, top);
        Corner(place.Right, place.Top, uv.Right, uv.Top, top);
        Corner(place.Right, place.Y, uv.Right, uv.Y, bottom);
        Triangle(first, first + 1, first + 2);
        Triangle(first, first + 2, first + 3);
    }

    public void Quad(Rect place, Rect uv, uint color) => Quad(place, uv, color, color);

    /// <summary>
    /// Transforms all vertices, and calculates the bounding rectangle of each run (a group of triangles with the same texture and material).
    /// </summary>
    internal void Place(in Matrix4x4 placement)
    {
        for (var i = 0; i < RunCount; i++)
        {
            ref var run = ref runs[i];
            var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
            foreach (ref var vertex in vertices.AsSpan(run.FirstVertex, run.VertexCount))
            {
                var position = Vector3.Transform(vertex.Position, placement);
                vertex = vertex with { Position = position };
                (low, high) = (Vector3.Min(low, position), Vector3.Max(high, position));
            }

            run.Area = new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y);
        }
    }

    internal ref readonly Run RunAt(int index) => ref runs[index];

    internal ReadOnlySpan<UiVertex> VerticesOf(in Run run) => vertices.AsSpan(run.FirstVertex, run.VertexCount);

    internal ReadOnlySpan<int> IndicesOf(in Run run) => indices.AsSpan(run.FirstIndex, run.IndexCount);

    /// <summary>Copies a run of triangles from another shape. Before that, call <see cref="Use"/> with the run's material and texture.</summary>
    internal void Append(Shape other, in Run run)
    {
        ref var target = ref runs[RunCount - 1];
        Grow(ref vertices, VertexCount + run.VertexCount);
        Grow(ref indices, IndexCount + run.IndexCount);
        other.VerticesOf(run).CopyTo(vertices.AsSpan(VertexCount));
        var from = other.IndicesOf(run);
        var to = indices.AsSpan(IndexCount, from.Length);
        for (var i = 0; i < from.Length; i++)
            to[i] = from[i] + target.VertexCount;
        VertexCount += run.VertexCount;
        IndexCount += run.IndexCount;
        target.VertexCount += run.VertexCount;
        target.IndexCount += run.IndexCount;
    }

    private static void Grow<T>(ref T[] array, int needed)
    {
        if (needed > array.Length)
            Array.Resize(ref array, Math.Max(needed, Math.Max(4, array.Length * 2)));
    }
}
