namespace Hufu.Game.Core;

/// <summary>
/// A growable array whose storage is open to the loops that walk it every frame. Elements behind <see cref="size"/> are always empty.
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

    /// <summary>Makes room for so many elements at least.</summary>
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

    /// <summary>Removes in constant time: the last element takes the free place.</summary>
    public void FastRemoveAt(int index)
    {
        if ((uint)index >= (uint)size)
            return;
        size--;
        buffer[index] = buffer[size];
        buffer[size] = default!;
    }

    public Enumerator GetEnumerator() => new(this);

    /// <summary>Reads the count again before each step, so that elements may come and go during the walk.</summary>
    public struct Enumerator(FastList<T> list)
    {
        private int index = -1;

        public readonly T Current => list.buffer[index];

        public bool MoveNext() => ++index < list.size;
    }
}
