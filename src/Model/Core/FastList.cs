namespace Hufu.Game.Core;

/// <summary>A growable array whose storage is public, for loops that run every frame. Elements behind <see cref="size"/> are always empty.</summary>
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

    /// <summary>Ensures room for at least this many elements.</summary>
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

    /// <summary>Checks the count again before each step, so that elements can be added and removed during the loop.</summary>
    public struct Enumerator(FastList<T> list)
    {
        private int index = -1;

        public readonly T Current => list.buffer[index];

        public bool MoveNext() => ++index < list.size;
    }
}
