using Hufu.Protocol;

namespace Hufu.Game.Net;

/// <summary>Writes messages as frames for the socket. One buffer serves all of them and grows when a frame doesn't fit.</summary>
internal sealed class FrameWriter
{
    private byte[] buffer = new byte[65536];

    /// <summary>Gives the frame of a message. It is valid until the next one is written.</summary>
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
