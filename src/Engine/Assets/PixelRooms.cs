namespace Hufu.Engine;

/// <summary>
/// Room for pixels on their way to the graphics card. A picture needs megabytes for a moment, and many have the same size: so the next one
/// gets the room of the last, and opening pages leaves nothing for the collector. Any thread may ask.
/// </summary>
internal static class PixelRooms
{
    private const int MostKept = 3;

    /// <summary>Small ones cost nothing, and larger ones are too rare to wait for the next.</summary>
    private const int Least = 1 << 16, Most = 8 << 20;

    private static readonly Lock access = new();
    private static readonly List<byte[]> free = [];

    /// <summary>What it holds is left over from others.</summary>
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

    /// <summary>Nobody else may know it any more.</summary>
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

    /// <summary>The next pictures get new rooms.</summary>
    public static void Clear()
    {
        lock (access)
            free.Clear();
    }
}
