using System.Buffers.Binary;
using Concentus.Structs;

namespace Hufu.Engine;

/// <summary>An Ogg Opus file in memory, with the places of its packets.</summary>
internal sealed class OpusFile
{
    public const int Rate = 48000;
    public const int Channels = 2;

    private const int PageHead = 27;
    private const int FullPart = 255;

    /// <summary>The packets before the sound tell about it.</summary>
    private const int HeadPackets = 2;

    private readonly byte[] file;
    private readonly List<Packet> packets = [];

    public OpusFile(byte[] file, string name)
    {
        this.file = file;
        var (heads, frames, last) = (0, 0, 0L);
        for (var page = 0; page + PageHead <= file.Length;)
        {
            var parts = file[page + PageHead - 1];
            var at = page + PageHead + parts;
            var size = 0;
            last = BinaryPrimitives.ReadInt64LittleEndian(file.AsSpan(page + 6));
            for (var part = 0; part < parts; part++)
            {
                size += file[page + PageHead + part];
                if (file[page + PageHead + part] == FullPart)
                    continue;
                if (at + size > file.Length)
                    throw new InvalidDataException($"The sound '{name}' is damaged.");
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
            page = at;
        }

        packets.Add(new Packet(file.Length, 0, frames));
        Frames = (int)Math.Min(frames, last) - Skipped;
        if (Frames <= 0)
            throw new InvalidDataException($"The sound '{name}' is empty.");
    }

    public int Frames { get; }

    /// <summary>Frames before the sound, from which the unpacking finds into it.</summary>
    public int Skipped { get; }

    public static bool Is(ReadOnlySpan<byte> file) => file.StartsWith("OggS"u8) && file.Length > PageHead + 9 && file[(PageHead + 1)..].StartsWith("OpusHead"u8);

    public ReadOnlySpan<byte> PacketAt(int index) => file.AsSpan(packets[index].At, packets[index].Size);

    /// <summary>The frame with which a packet begins, the skipped ones counted; the one behind the last packet has the end.</summary>
    public int FirstFrameOf(int index) => packets[index].FirstFrame;

    /// <summary>The packet that a frame lies in.</summary>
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

    private readonly record struct Packet(int At, int Size, int FirstFrame);
}
