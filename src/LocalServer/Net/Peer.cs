using System.Net;
using System.Net.Sockets;
using System.Threading.Channels;

namespace Hufu.LocalServer.Net;

/// <summary>The socket of one client. Sending never blocks the server, even if the client doesn't read.</summary>
internal sealed class Peer : IDisposable
{
    /// <summary>A client with more unsent bytes than this is disconnected.</summary>
    private const long MaxUnsent = 64 << 20;

    private readonly Socket socket;
    private readonly Channel<ReadOnlyMemory<byte>> outgoing = Channel.CreateUnbounded<ReadOnlyMemory<byte>>(new() { SingleReader = true });
    private long unsent;
    private int inWork;

    public Peer(Socket socket)
    {
        this.socket = socket;
        socket.NoDelay = true;
        Traffic = new Traffic(((IPEndPoint)socket.RemoteEndPoint!).Port, ((IPEndPoint)socket.LocalEndPoint!).Port);
        _ = SendWaiting();
    }

    /// <summary>Counts what is received, and what is sent with <see cref="Send"/>.</summary>
    public Traffic Traffic { get; }

    /// <summary>Reads until the buffer is full. Returns false if the client has disconnected.</summary>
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

    /// <summary>Reads the available bytes, at least one. Returns 0 if the client has disconnected.</summary>
    public async ValueTask<int> Read(Memory<byte> buffer)
    {
        // The server asks for more only when it has processed what it read before.
        Traffic.CountTaken(inWork);
        inWork = 0;
        try
        {
            return inWork = await socket.ReceiveAsync(buffer, SocketFlags.None);
        }
        catch (Exception fault) when (fault is SocketException or ObjectDisposedException)
        {
            return 0;
        }
    }

    /// <summary>
    /// Sends bytes and waits until the socket has accepted them. Use either this method or <see cref="Send"/> on a connection, not both, because
    /// their bytes could get mixed up.
    /// </summary>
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

    /// <summary>Queues bytes for sending and returns at once.</summary>
    public void Send(ReadOnlyMemory<byte> bytes)
    {
        Traffic.CountSent(bytes.Length);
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
