using System.Buffers.Binary;
using Hufu.Protocol;

namespace Hufu.Game.Net;

/// <summary>The header of a message frame: five little-endian 32-bit numbers, 20 bytes in total. The last number is always 0.</summary>
/// <param name="Length">Length of the whole frame in bytes, including the header.</param>
internal readonly record struct FrameHeader(int Length, int Sequence, MessageId Type, ErrorCode Error)
{
    public const int Size = 20;

    /// <summary>
    /// Largest accepted frame in bytes, far above what a server normally sends. A longer frame means that the server is faulty or malicious.
    /// </summary>
    private const int LongestFrame = 16 << 20;

    public bool IsSound => Length is >= Size and <= LongestFrame;

    public static FrameHeader Read(ReadOnlySpan<byte> frame) =>
        new(Word(frame, 0), Word(frame, 1), (MessageId)Word(frame, 2), (ErrorCode)Word(frame, 3));

    public void Write(Span<byte> frame)
    {
        BinaryPrimitives.WriteInt32LittleEndian(frame, Length);
        BinaryPrimitives.WriteInt32LittleEndian(frame[4..], Sequence);
        BinaryPrimitives.WriteInt32LittleEndian(frame[8..], (int)Type);
        BinaryPrimitives.WriteInt32LittleEndian(frame[12..], (int)Error);
        BinaryPrimitives.WriteInt32LittleEndian(frame[16..], 0);
    }

    private static int Word(ReadOnlySpan<byte> frame, int index) => BinaryPrimitives.ReadInt32LittleEndian(frame[(index * 4)..]);
}
