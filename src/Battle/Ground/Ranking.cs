using System.Runtime.InteropServices;

namespace Hufu.Battle;

/// <summary>Sorts items by a number without allocating memory. Items with equal numbers keep their order.</summary>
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

    /// <summary>Sorts the added items by their numbers, the lowest first.</summary>
    public void Sort() => CollectionsMarshal.AsSpan(order).Sort();
}
