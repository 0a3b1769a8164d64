using System.Net.Sockets;
using System.Threading.Channels;

namespace Hufu.LocalServer.Net;

/// <summary>
/// The bytes of one client's connection. It knows whether anything is under way, and a client that doesn't read never
/// holds the server up.
/// </summary>
internal sealed class Peer : IDisposable
{
    /// <summary>A client that lets more than this pile up is dropped.</summary>
    private const long MaxUnsent = 64 << 20;

    private readonly Socket socket;
    private readonly Channel<ReadOnlyMemory<byte>> outgoing = Channel.CreateUnbounded<ReadOnlyMemory<byte>>(new() { SingleReader = true });
    private long unsent;
    private volatile bool isResting;

    public Peer(Socket socket)
    {
        this.socket = socket;
        socket.NoDelay = true;
        _ = SendWaiting();
    }

    /// <summary>True when every byte that the client sent has been dealt with and every answer is out; never after its end.</summary>
    public bool IsIdle
    {
        get
        {
            try
            {
                // In this order: bytes that have just been taken are seen as work that has not come to rest.
                return !socket.Poll(0, SelectMode.SelectRead) && isResting && Interlocked.Read(ref unsent) == 0;
            }
            catch (Exception fault) when (fault is SocketException or ObjectDisposedException)
            {
                return false;
            }
        }
    }

    /// <summary>Fills the buffer; false when the client is gone.</summary>
    public async ValueTask<bool> Fill(Memory<byte> buffer)
    {
        while (!buffer.IsEmpty)
        {
            var count = await Read(buffer);
            if (count == 0)
                return false;
            buffer = buffer[count..];
        }
        return true;
    }

    /// <summary>Takes what has come, at least one byte; 0 when the client is gone.</summary>
    public async ValueTask<int> Read(Memory<byte> buffer)
    {
        try
        {
            while (socket.Available == 0)
            {
                isResting = true;
                await socket.ReceiveAsync(Memory<byte>.Empty, SocketFlags.None);
                isResting = false;
                // A socket may wake up for nothing. Readable without any bytes means that the client is gone.
                if (socket.Available == 0 && socket.Poll(0, SelectMode.SelectRead) && socket.Available == 0)
                    return 0;
            }
            return await socket.ReceiveAsync(buffer, SocketFlags.None);
        }
        catch (Exception fault) when (fault is SocketException or ObjectDisposedException)
        {
            return 0;
        }
    }

    /// <summary>Sends and waits for the client to take it; for conversations in which nobody else speaks.</summary>
    public async ValueTask<bool> Write(ReadOnlyMemory<byte> bytes)
    {
        try
        {
            while (!bytes.IsEmpty)
                bytes = bytes[await socket.SendAsync(bytes, SocketFlags.None)..];
            return true;
        }
        catch (Exception fault) when (fault is SocketException or ObjectDisposedException)
        {
            return false;
        }
    }

    /// <summary>Sends as soon as the client takes it. The caller doesn't wait.</summary>
    public void Send(ReadOnlyMemory<byte> bytes)
    {
        if (Interlocked.Add(ref unsent, bytes.Length) > MaxUnsent)
            Dispose();
        else
            outgoing.Writer.TryWrite(bytes);
    }

    public void Dispose()
    {
        outgoing.Writer.TryComplete();
        socket.Dispose();
    }

    private async Task SendWaiting()
    {
        await foreach (var bytes in outgoing.Reader.ReadAllAsync())
        {
            if (!await Write(bytes))
            {
                Dispose();
                return;
            }
            Interlocked.Add(ref unsent, -bytes.Length);
        }
    }
}
