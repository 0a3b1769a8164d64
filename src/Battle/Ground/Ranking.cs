using System.Runtime.InteropServices;

namespace Hufu.Battle;

/// <summary>Sorts things by a number without taking memory. Of equals the one that was added first comes first.</summary>
internal sealed class Ranking<T>(int capacity)
{
    private readonly List<T> items = new(capacity);
    private readonly List<(float Key, int Index)> order = new(capacity);

    public int Count => order.Count;

    public T this[int rank] => items[order[rank].Index];

    public void Clear()
    {
        items.Clear();
        order.Clear();
    }

    public void Add(T item, float key)
    {
        order.Add((key, items.Count));
        items.Add(item);
    }

    /// <summary>The smallest number first.</summary>
    public void Sort() => CollectionsMarshal.AsSpan(order).Sort();
}
