namespace Hufu.Engine;

/// <summary>A file of an archive for somebody who reads it again now and then. As long as the archive is open it needs no memory.</summary>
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

    /// <summary>All that it holds.</summary>
    public byte[] Unpack() => Archive.Unpack(entry, Packed);

    /// <summary>The same, to be read from its beginning.</summary>
    public Stream Open() => Archive.Open(entry, Packed);

    /// <summary>The archive stays open from here on, until <see cref="Hold"/> is called.</summary>
    public void LetGo()
    {
        lock (access)
            held = null;
    }

    /// <summary>The archive is about to close.</summary>
    public void Hold()
    {
        lock (access)
            held ??= archive.ReadPacked(entry);
    }
}
