using Hufu.Protocol;

namespace Hufu.Game.Net;

/// <summary>Converts messages to frames. All frames share one buffer, which grows when a frame doesn't fit.</summary>
internal sealed class FrameWriter
{
    private byte[] buffer = new byte[65536];

    /// <summary>Returns the frame of a message. The frame is valid until the next call.</summary>
    public Memory<byte> Write(NetMessage message, int sequence)
    {
        var length = FrameHeader.Size + message.DataSize;
        if (buffer.Length < length)
            buffer = new byte[length];

        var frame = buffer.AsSpan(0, length);
        var body = frame[FrameHeader.Size..];
        new FrameHeader(length, sequence, message.Type, message.Error).Write(frame);
        message.WriteBody(body);
        Scrambler.Apply(body, ScramblerKey.Value);
        return buffer.AsMemory(0, length);
    }
}
