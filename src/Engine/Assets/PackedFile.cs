namespace Hufu.Engine;

/// <summary>A file of an archive. Its content is either kept in memory or read from the archive whenever it is needed.</summary>
internal sealed class PackedFile(Archive archive, Archive.Entry entry, byte[] packed)
{
    private readonly Lock access = new();
    private byte[]? held = packed;

    private byte[] Packed
    {
        get
        {
            lock (access)
                return held ?? archive.ReadPacked(entry);
        }
    }

    /// <summary>Returns the unpacked content.</summary>
    public byte[] Unpack() => Archive.Unpack(entry, Packed);

    /// <summary>Opens a stream that unpacks the content.</summary>
    public Stream Open() => Archive.Open(entry, Packed);

    /// <summary>
    /// Frees the memory of the content. From now on, the content is read from the archive whenever it is needed. Before the archive is closed, call
    /// <see cref="Hold"/> to read the content into memory again.
    /// </summary>
    public void LetGo()
    {
        lock (access)
            held = null;
    }

    /// <summary>Reads the content into memory. Call this before the archive is closed.</summary>
    public void Hold()
    {
        lock (access)
            held ??= archive.ReadPacked(entry);
    }
}
