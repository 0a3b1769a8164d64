/*
 * Encodes a stereo loop in packets of 20 milliseconds and wraps them in Ogg pages. Write puts out
 * two header pages, then pages of up to 50 packets. To hide the seam, it encodes the loop's end
 * before its start; the header tells players to skip this lead, and the position on the last page
 * cuts off surplus samples. The loop must have the rate 48000 and at least 960 frames.
 */
using System.Buffers.Binary;
using Concentus;
using Concentus.Enums;
using Hufu.Engine;

namespace Hufu.ContentBuilder.Music;

/// <summary>Encodes music as an Ogg Opus file that can be played in a loop without an audible seam.</summary>
public static class OpusFile
{
    public const int Rate = 48000;

    private const int PacketFrames = Rate / 50;
    private const int LeadPackets = 12;
    private const int PacketsOfPage = 50;
    private const int LongestPacket = 1500;
    private const int BitsASecond = 72000;
    private const byte FirstPage = 2;
    private const byte LastPage = 4;

    public static byte[] Write(Stereo loop)
    {
        OpusCodecFactory.AttemptToUseNativeLibrary = false;
        var encoder = OpusCodecFactory.CreateEncoder(Rate, 2, OpusApplication.OPUS_APPLICATION_AUDIO);
        encoder.Bitrate = BitsASecond;
        encoder.UseVBR = true;
        encoder.Complexity = 5;
        var lead = LeadPackets * PacketFrames;
        // Includes the encoder's own delay, so that the first frame heard is frame 0 of the loop.
        var skipped = lead + encoder.Lookahead;
        var last = skipped + loop.Frames;

        using var file = new MemoryStream();
        var page = 0;
        WritePage(file, [Head(skipped)], 0, page++, FirstPage);
        WritePage(file, [[.. "OpusTags"u8, 4, 0, 0, 0, .. "Hufu"u8, 0, 0, 0, 0]], 0, page++, 0);
        var packets = new List<byte[]>();
        var samples = new float[PacketFrames * 2];
        var packed = new byte[LongestPacket];
        for (var at = 0; at < last; at += PacketFrames)
        {
            for (var i = 0; i < PacketFrames; i++)
            {
                // Adding 12 loop lengths keeps the number from being negative. With 48000 frames,
                // the first index is (576000 - 11520) % 48000 = 36480.
                var frame = (at - lead + i + loop.Frames * LeadPackets) % loop.Frames;
                samples[i * 2] = loop.Left[frame];
                samples[i * 2 + 1] = loop.Right[frame];
            }

            // The range copies the bytes. This is necessary because the next packet overwrites the
            // buffer while this one waits for its page.
            packets.Add(packed[..encoder.Encode(samples, PacketFrames, packed, packed.Length)]);
            var isLast = at + PacketFrames >= last;
            if (!isLast && packets.Count < PacketsOfPage)
                continue;
            WritePage(file, packets, Math.Min(last, at + PacketFrames), page++, isLast ? LastPage : (byte)0);
            packets.Clear();
        }

        return file.ToArray();
    }

    private static byte[] Head(int skipped)
    {
        var head = new byte[19];
        "OpusHead"u8.CopyTo(head);
        head[8] = 1;
        head[9] = 2;
        BinaryPrimitives.WriteUInt16LittleEndian(head.AsSpan(10), (ushort)skipped);
        BinaryPrimitives.WriteInt32LittleEndian(head.AsSpan(12), Rate);
        return head;
    }

    private static void WritePage(MemoryStream file, IReadOnlyList<byte[]> packets, long frames, int number, byte kind)
    {
        // A value below 255 ends a packet, so 600 bytes become 255, 255, 90, and 510 become 255,
        // 255, 0. A page can hold at most 255 such values, because their count is one byte.
        var sizes = packets.SelectMany(packet => Enumerable.Repeat((byte)255, packet.Length / 255).Append((byte)(packet.Length % 255))).ToArray();
        var page = new byte[27 + sizes.Length + packets.Sum(packet => packet.Length)];
        "OggS"u8.CopyTo(page);
        page[5] = kind;
        BinaryPrimitives.WriteInt64LittleEndian(page.AsSpan(6), frames);
        BinaryPrimitives.WriteInt32LittleEndian(page.AsSpan(14), 1);
        BinaryPrimitives.WriteInt32LittleEndian(page.AsSpan(18), number);
        page[26] = (byte)sizes.Length;
        sizes.CopyTo(page, 27);
        var at = 27 + sizes.Length;
        foreach (var packet in packets)
        {
            packet.CopyTo(page, at);
            at += packet.Length;
        }

        // The checksum covers the finished page with its own four bytes still 0, so fill in all
        // other fields before this.
        var sum = 0u;
        foreach (var value in page)
            sum = OggChecksum.Add(sum, value);
        BinaryPrimitives.WriteUInt32LittleEndian(page.AsSpan(22), sum);
        file.Write(page);
    }
}
