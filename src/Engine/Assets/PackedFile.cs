namespace Hufu.Engine;

/// <summary>
/// A file of an archive whose content is needed repeatedly. While the archive is open, the content isn't kept in memory, but read from the archive
/// each time.
/// </summary>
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
    /// Frees the content. From then on it is read from the archive when needed. The archive must stay open until <see cref="Hold"/> is called.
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
