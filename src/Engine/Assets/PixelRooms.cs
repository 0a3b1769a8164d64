namespace Hufu.Engine;

/// <summary>
/// Keeps large pixel buffers, so that the next pictures can use them again. New buffers for each picture would make the garbage collector run when
/// pages open. Can be used from any thread.
/// </summary>
internal static class PixelRooms
{
    private const int MostKept = 3;

    /// <summary>
    /// Smallest and largest size in bytes of the buffers that are kept. Smaller ones are cheap to allocate, and larger ones are rarely needed.
    /// </summary>
    private const int Least = 1 << 16, Most = 8 << 20;

    private static readonly Lock access = new();
    private static readonly List<byte[]> free = [];

    /// <summary>Returns a buffer of this size. It may still contain old data.</summary>
    public static byte[] Take(int size)
    {
        lock (access)
        {
            if (free.FindLastIndex(room => room.Length == size) is >= 0 and var found)
            {
                var room = free[found];
                free.RemoveAt(found);
                return room;
            }
        }

        return GC.AllocateUninitializedArray<byte>(size);
    }

    /// <summary>Takes back a buffer so that it can be reused. The caller must not use it any more.</summary>
    public static void GiveBack(byte[] room)
    {
        if (room.Length is < Least or > Most)
            return;
        lock (access)
        {
            if (free.Count == MostKept)
                free.RemoveAt(0);
            free.Add(room);
        }
    }

    /// <summary>Frees all buffers that are kept for reuse.</summary>
    public static void Clear()
    {
        lock (access)
            free.Clear();
    }
}
