using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;
using Microsoft.Win32.SafeHandles;

namespace Hufu.Engine;

/// <summary>Reads a zip archive that is part of a larger file. Entries can be read from any thread.</summary>
internal sealed class Archive : IDisposable
{
    private const uint EndMark = 0x06054b50;
    private const uint EntryMark = 0x02014b50;
    private const uint ContentMark = 0x04034b50;
    private const int EndSize = 22;
    private const int EntrySize = 46;
    private const int ContentHeadSize = 30;
    private const int Stored = 0;
    private const int Deflated = 8;

    private readonly SafeFileHandle file;
    private readonly long start;

    public Archive(string path, long offset)
    {
        start = offset;
        file = File.OpenHandle(path, options: FileOptions.RandomAccess);
        try
        {
            Entries = ReadDirectory();
        }
        catch
        {
            file.Dispose();
            throw;
        }
    }

    public IReadOnlyList<Entry> Entries { get; }

    public void Dispose() => file.Dispose();

    /// <summary>Returns the unpacked content of an entry.</summary>
    public static byte[] Unpack(Entry entry, byte[] packed)
    {
        if (entry.Method == Stored)
            return packed;
        var content = new byte[entry.Size];
        using var file = Open(entry, packed);
        file.ReadExactly(content);
        return content;
    }

    /// <summary>Opens a stream that unpacks the content of an entry.</summary>
    public static Stream Open(Entry entry, byte[] packed)
    {
        var file = new MemoryStream(packed);
        if (entry.Method == Stored)
            return file;
        Check(entry.Method == Deflated);
        return new DeflateStream(file, CompressionMode.Decompress);
    }

    /// <summary>Reads the content of an entry as it is stored in the archive, without unpacking it.</summary>
    public byte[] ReadPacked(Entry entry)
    {
        var packed = new byte[entry.PackedSize];
        Fill(packed, start + PlaceOf(entry));
        return packed;
    }

    /// <summary>Maps an uncompressed entry into memory. Only the parts that are read take up memory.</summary>
    public FileView View(Entry entry)
    {
        Check(entry.Method == Stored);
        return new FileView(file, start + PlaceOf(entry), entry.Size);
    }

    private long PlaceOf(Entry entry)
    {
        Span<byte> head = stackalloc byte[ContentHeadSize];
        Fill(head, start + entry.Position);
        Check(BinaryPrimitives.ReadUInt32LittleEndian(head) == ContentMark);
        var names = BinaryPrimitives.ReadUInt16LittleEndian(head[26..]) + BinaryPrimitives.ReadUInt16LittleEndian(head[28..]);
        return entry.Position + ContentHeadSize + names;
    }

    private List<Entry> ReadDirectory()
    {
        var end = FindEnd();
        var directory = new byte[BinaryPrimitives.ReadUInt32LittleEndian(end.AsSpan(12))];
        Fill(directory, start + BinaryPrimitives.ReadUInt32LittleEndian(end.AsSpan(16)));
        var entries = new List<Entry>();
        for (var place = 0; place < directory.Length;)
        {
            var head = directory.AsSpan(place);
            Check(head.Length >= EntrySize && BinaryPrimitives.ReadUInt32LittleEndian(head) == EntryMark);
            int Short(int at) => BinaryPrimitives.ReadUInt16LittleEndian(directory.AsSpan(place + at));
            uint Long(int at) => BinaryPrimitives.ReadUInt32LittleEndian(directory.AsSpan(place + at));
            var name = Encoding.UTF8.GetString(head.Slice(EntrySize, Short(28)));
            if (!name.EndsWith('/'))
                entries.Add(new Entry(name, Short(10), Long(20), Long(24), Long(42)));
            place += EntrySize + Short(28) + Short(30) + Short(32);
        }

        return entries;
    }

    /// <summary>Returns the end record of the archive that begins at <c>start</c>. This record says where the archive's list of entries is.</summary>
    /// <remarks>The file can contain several archives, one directly after another. The length of an archive is only known from its end record, which
    /// is at the end of the archive. So the search starts with the last archive in the file, and goes back until it finds the archive that begins at
    /// <c>start</c>.</remarks>
    private byte[] FindEnd()
    {
        var record = new byte[EndSize];
        var place = RandomAccess.GetLength(file);
        while (place - EndSize >= start)
        {
            place -= EndSize;
            Fill(record, place);
            Check(BinaryPrimitives.ReadUInt32LittleEndian(record) == EndMark);
            place -= BinaryPrimitives.ReadUInt32LittleEndian(record.AsSpan(12)) + (long)BinaryPrimitives.ReadUInt32LittleEndian(record.AsSpan(16));
            if (place == start)
                return record;
        }

        throw new InvalidDataException($"No archive begins at byte {start}.");
    }

    private void Fill(Span<byte> target, long place)
    {
        while (target.Length > 0)
        {
            var count = RandomAccess.Read(file, target, place);
            Check(count > 0);
            target = target[count..];
            place += count;
        }
    }

    private static void Check(bool isSound)
    {
        if (!isSound)
            throw new InvalidDataException("The archive is damaged.");
    }

    /// <summary>The position of a file in the archive and how it is packed.</summary>
    public sealed record Entry(string Path, int Method, uint PackedSize, uint Size, uint Position);
}
