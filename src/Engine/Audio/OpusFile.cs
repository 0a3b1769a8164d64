using System.Buffers.Binary;
using Concentus.Structs;

namespace Hufu.Engine;

/// <summary>An Ogg Opus file in memory with the positions of its packets.</summary>
internal sealed class OpusFile
{
    public const int Rate = 48000;
    public const int Channels = 2;

    private const int PageHead = 27;
    private const int FullPart = 255;

    /// <summary>Number of packets at the start that contain metadata instead of sound.</summary>
    private const int HeadPackets = 2;

    private const int SumAt = 22;

    private readonly byte[] file;
    private readonly List<Packet> packets = [];

    public OpusFile(byte[] file, string name)
    {
        this.file = file;
        var heads = 0;
        var frames = 0;
        var last = 0L;
        for (var page = 0; page < file.Length;)
        {
            var whole = PageAt(page, name);
            var parts = whole[PageHead - 1];
            var at = page + PageHead + parts;
            var size = 0;
            last = BinaryPrimitives.ReadInt64LittleEndian(whole[6..]);
            for (var part = 0; part < parts; part++)
            {
                size += whole[PageHead + part];
                if (whole[PageHead + part] == FullPart)
                    continue;
                if (heads == 0)
                    Skipped = BinaryPrimitives.ReadUInt16LittleEndian(file.AsSpan(at + 10));
                if (heads++ >= HeadPackets)
                {
                    packets.Add(new Packet(at, size, frames));
                    frames += OpusPacketInfo.GetNumSamples(file.AsSpan(at, size), Rate);
                }

                at += size;
                size = 0;
            }

            if (size > 0 && heads >= HeadPackets)
                throw new InvalidDataException($"The sound '{name}' has packets that go over several pages.");
            page += whole.Length;
        }

        packets.Add(new Packet(file.Length, 0, frames));
        Frames = (int)Math.Min(frames, last) - Skipped;
        if (Frames <= 0)
            throw new InvalidDataException($"The sound '{name}' is empty.");
    }

    public int Frames { get; }

    /// <summary>Number of sound frames at the start that only prepare the decoder and aren't played.</summary>
    public int Skipped { get; }

    public static bool Is(ReadOnlySpan<byte> file) => file.StartsWith("OggS"u8) && file.Length > PageHead + 9 && file[(PageHead + 1)..].StartsWith("OpusHead"u8);

    public ReadOnlySpan<byte> PacketAt(int index) => file.AsSpan(packets[index].At, packets[index].Size);

    /// <summary>
    /// Returns the index of a packet's first sound frame. The index counts all frames from the start of the file, including the <see cref="Skipped"/>
    /// ones.
    /// </summary>
    /// <param name="index">Index of the packet. For the index after the last packet, the method returns the total number of frames.</param>
    public int FirstFrameOf(int index) => packets[index].FirstFrame;

    /// <summary>Returns the index of the packet that contains the given sound frame.</summary>
    /// <param name="frame">Index of the sound frame in the file, including the <see cref="Skipped"/> frames.</param>
    public int Find(int frame)
    {
        var (low, high) = (0, packets.Count - 2);
        while (low < high)
        {
            var middle = (low + high + 1) / 2;
            if (packets[middle].FirstFrame <= frame)
                low = middle;
            else
                high = middle - 1;
        }

        return low;
    }

    /// <summary>
    /// Returns the Ogg page that starts at a byte. Verifies its checksum, because a damaged page would be heard as silence or noise.
    /// </summary>
    private ReadOnlySpan<byte> PageAt(int first, string name)
    {
        var page = file.AsSpan(first);
        var parts = page.Length < PageHead ? 0 : page[PageHead - 1];
        var size = PageHead + parts;
        for (var part = 0; part < parts && PageHead + part < page.Length; part++)
            size += page[PageHead + part];
        if (size > page.Length || Sum(page[..size]) != BinaryPrimitives.ReadUInt32LittleEndian(page[SumAt..]))
            throw new InvalidDataException($"The sound '{name}' is damaged.");
        return page[..size];
    }

    /// <summary>Calculates the checksum of an Ogg page. The bytes that store the checksum itself count as 0.</summary>
    private static uint Sum(ReadOnlySpan<byte> page)
    {
        var sum = 0u;
        for (var i = 0; i < page.Length; i++)
        {
            var value = i is >= SumAt and < SumAt + sizeof(uint) ? (byte)0 : page[i];
            sum = OggChecksum.Add(sum, value);
        }

        return sum;
    }

    private readonly record struct Packet(int At, int Size, int FirstFrame);
}
