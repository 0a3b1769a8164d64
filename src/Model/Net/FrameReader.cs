namespace Hufu.Game.Net;

/// <summary>Cuts the stream of a connection into frames. One buffer serves all of them and grows when a frame doesn't fit.</summary>
internal sealed class FrameReader
{
    private byte[] buffer = new byte[65536];
    private int start;
    private int end;

    /// <summary>Where the next bytes from the socket go.</summary>
    public Memory<byte> Free => buffer.AsMemory(end);

    public void Received(int count) => end += count;

    /// <summary>
    /// Gives the next frame when all of it is here. Its body is valid until the next bytes are read.
    /// A header that isn't sound is given at once and without a body: nothing behind it can be trusted.
    /// </summary>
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

    /// <summary>Moves the begun frame to the front, into a larger buffer if need be.</summary>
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
