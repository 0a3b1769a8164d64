namespace Hufu.Game.Core;

/// <summary>
/// A growable array for loops that run every frame. Its storage is public. Elements from index <see cref="size"/> on have their default value.
/// </summary>
public sealed class FastList<T>(int capacity)
{
    public T[] buffer = new T[capacity];
    public int size;

    public int Count => size;

    public T this[int index]
    {
        get => buffer[index];
        set => buffer[index] = value;
    }

    /// <summary>Enlarges the storage if it has room for fewer elements than <paramref name="capacity"/>.</summary>
    public void Preserve(int capacity)
    {
        if (buffer.Length < capacity)
            Array.Resize(ref buffer, capacity);
    }

    public void Clear()
    {
        Array.Clear(buffer, 0, size);
        size = 0;
    }

    public void Add(T item)
    {
        if (size == buffer.Length)
            Preserve(Math.Max(size * 2, 4));
        buffer[size++] = item;
    }

    public void Remove(T item) => RemoveAt(Array.IndexOf(buffer, item, 0, size));

    public void RemoveAt(int index)
    {
        if ((uint)index >= (uint)size)
            return;
        size--;
        Array.Copy(buffer, index + 1, buffer, index, size - index);
        buffer[size] = default!;
    }

    public void FastRemove(T item) => FastRemoveAt(Array.IndexOf(buffer, item, 0, size));

    /// <summary>Removes an element in constant time by moving the last element to its place.</summary>
    public void FastRemoveAt(int index)
    {
        if ((uint)index >= (uint)size)
            return;
        size--;
        buffer[index] = buffer[size];
        buffer[size] = default!;
    }

    public Enumerator GetEnumerator() => new(this);

    /// <summary>
    /// Goes through the elements in a foreach loop. The list may change during the loop. Elements that are added to the end are then visited too. If
    /// an element is removed, the loop can skip another one.
    /// </summary>
    public struct Enumerator(FastList<T> list)
    {
        private int index = -1;

        public readonly T Current => list.buffer[index];

        public bool MoveNext() => ++index < list.size;
    }
}
