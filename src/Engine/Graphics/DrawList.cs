namespace Hufu.Engine;

/// <summary>
/// Everything that one camera draws in a frame. The entries are sorted by queue, then by rank, then by the order in which they were added.
/// </summary>
public sealed class DrawList
{
    private const int IndexBits = 20;
    private const int LowestQueue = -(1 << 19);

    private DrawItem[] items = new DrawItem[256];
    private UiVertex[] vertices = new UiVertex[16384];
    private int[] indices = new int[24576];
    private ulong[] order = new ulong[256];
    private int vertexCount;
    private int indexCount;

    /// <summary>Value of <see cref="Count"/> at the last call of <see cref="Sort"/>.</summary>
    private int heldCount;

    public int Count { get; private set; }

    public ReadOnlySpan<UiVertex> Vertices => vertices.AsSpan(0, vertexCount);

    public ReadOnlySpan<int> Indices => indices.AsSpan(0, indexCount);

    public void Clear() => Count = vertexCount = indexCount = 0;

    /// <summary>Adds an item with triangles. The indices in <paramref name="triangles"/> refer to <paramref name="corners"/>.</summary>
    public void Add(in DrawItem look, ReadOnlySpan<UiVertex> corners, ReadOnlySpan<int> triangles)
    {
        Begin(look);
        Append(corners, triangles);
    }

    /// <summary>Adds an item that has no triangles yet. Call <see cref="Append"/> to add the triangles.</summary>
    public void Begin(in DrawItem look)
    {
        ref var item = ref Next();
        item = look;
        item.FirstIndex = indexCount;
        item.IndexCount = 0;
    }

    /// <summary>Adds triangles to the last item. The indices in <paramref name="triangles"/> refer to <paramref name="corners"/>.</summary>
    public void Append(ReadOnlySpan<UiVertex> corners, ReadOnlySpan<int> triangles)
    {
        Grow(ref vertices, vertexCount + corners.Length);
        Grow(ref indices, indexCount + triangles.Length);
        corners.CopyTo(vertices.AsSpan(vertexCount));
        var target = indices.AsSpan(indexCount, triangles.Length);
        for (var i = 0; i < triangles.Length; i++)
            target[i] = triangles[i] + vertexCount;
        items[Count - 1].IndexCount += triangles.Length;
        vertexCount += corners.Length;
        indexCount += triangles.Length;
    }

    /// <summary>Adds an item that draws a mesh.</summary>
    public void Add(in DrawItem look) => Next() = look;

    /// <summary>Sorts the items. Afterwards <see cref="InOrder"/> returns them in drawing order, from 0 to <see cref="Count"/> - 1.</summary>
    public void Sort()
    {
        Grow(ref order, Count);
        for (var i = 0; i < Count; i++)
            order[i] = (ulong)(items[i].Queue - LowestQueue) << 44 | (ulong)(uint)items[i].Rank << IndexBits | (uint)i;
        order.AsSpan(0, Count).Sort();

        // Clear the unused items, so that they don't keep their textures in memory.
        if (heldCount > Count)
            Array.Clear(items, Count, heldCount - Count);
        heldCount = Count;
    }

    public ref readonly DrawItem InOrder(int place) => ref items[(int)(order[place] & (1 << IndexBits) - 1)];

    /// <summary>Adds the meshes, materials and positions of all items to a hash that detects changes of the list.</summary>
    internal void Describe(ref HashCode sum)
    {
        for (var place = 0; place < Count; place++)
        {
            ref readonly var item = ref InOrder(place);
            sum.Add(item.Mesh);
            sum.Add(item.Mesh?.Version ?? 0);
            sum.Add(item.FirstIndex);
            sum.Add(item.Material);
            sum.Add(item.Transform);
        }
    }

    private ref DrawItem Next()
    {
        Grow(ref items, Count + 1);
        return ref items[Count++];
    }

    private static void Grow<T>(ref T[] array, int needed)
    {
        if (needed > array.Length)
            Array.Resize(ref array, Math.Max(needed, array.Length * 2));
    }
}
