namespace Hufu.Game.Net;

/// <summary>Splits the received data of a connection into frames. All frames share one buffer, which grows when a frame doesn't fit.</summary>
internal sealed class FrameReader
{
    private byte[] buffer = new byte[65536];
    private int start;
    private int end;

    /// <summary>The part of the buffer where the next received bytes must be written.</summary>
    public Memory<byte> Free => buffer.AsMemory(end);

    public void Received(int count) => end += count;

    /// <summary>Reads the next frame. Returns false if the frame hasn't been received completely yet.</summary>
    /// <param name="header">The frame's header. If <see cref="FrameHeader.IsSound"/> is false, the frame is invalid and the connection must be
    /// closed.</param>
    /// <param name="body">The frame's content. Only valid until the next call of this method.</param>
    public bool TryRead(out FrameHeader header, out ReadOnlySpan<byte> body)
    {
        header = default;
        body = default;
        var waiting = buffer.AsSpan(start, end - start);
        if (waiting.Length < FrameHeader.Size)
        {
            MakeRoom(FrameHeader.Size);
            return false;
        }

        header = FrameHeader.Read(waiting);
        if (!header.IsSound)
            return true;
        if (waiting.Length < header.Length)
        {
            MakeRoom(header.Length);
            return false;
        }

        body = waiting[FrameHeader.Size..header.Length];
        start += header.Length;
        return true;
    }

    /// <summary>Makes room in the buffer for the rest of a frame.</summary>
    private void MakeRoom(int frameLength)
    {
        if (start + frameLength <= buffer.Length && end < buffer.Length)
            return;

        var target = buffer;
        if (frameLength > buffer.Length)
        {
            NetLogger.LogWarning($"Increase receive buffer from:{buffer.Length} to {frameLength}");
            target = new byte[frameLength];
        }

        buffer.AsSpan(start, end - start).CopyTo(target);
        buffer = target;
        end -= start;
        start = 0;
    }
}
