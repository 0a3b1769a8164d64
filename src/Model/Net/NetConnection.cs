using System.Net.Sockets;
using Hufu.Protocol;

namespace Hufu.Game.Net;

/// <summary>
/// One TCP link to a server, used again for every connect of its slot. Frames go out one at a time, the rest waits in order;
/// the events are raised on the threads that do the work.
/// </summary>
public sealed class NetConnection
{
    private static readonly TimeSpan longestConnect = TimeSpan.FromSeconds(10);
    private static int lastSequence;

    private Link? link;
    private int opening;
    private int running;

    /// <summary>The link ended by itself: the peer closed it, the network failed or what came was no frame.</summary>
    public event Action? OnConnectionBreaked;

    /// <summary>A frame came in: its message and the length of the whole frame.</summary>
    public event Action<NetMessage, int>? OnRecv;

    /// <summary>A frame is about to go out: its message and the length of the whole frame.</summary>
    public event Action<NetMessage, int>? OnSend;

    public bool IsConnecting => link is { IsOpen: false };

    public bool IsConnected => link is { IsOpen: true };

    /// <summary>A connect has begun and its caller has not been told how it went.</summary>
    public bool IsOpening => Volatile.Read(ref opening) > 0;

    /// <summary>Nothing is on its way out, and all that has come in has been handed on: for those who step client and servers in turn.</summary>
    public bool IsIdle => link is { } current ? current.IsIdle : Volatile.Read(ref running) == 0;

    /// <summary>
    /// Starts to connect; <paramref name="callback"/> hears on another thread whether it worked, and never after a disconnect.
    /// </summary>
    /// <param name="host">A numeric address or a name.</param>
    public void Connect(string host, int port, Action<bool> callback)
    {
        if (link != null)
        {
            NetLogger.LogError($"{link} - Already connecting");
            return;
        }

        var started = new Link(host, port);
        link = started;
        NetLogger.Log($"Connecting {host} {port}");
        Interlocked.Increment(ref opening);
        Interlocked.Increment(ref running);
        _ = Task.Run(() => Run(started, callback));
    }

    public void Disconnect()
    {
        if (Interlocked.Exchange(ref link, null) is not { } closed)
            return;
        closed.Dispose();
        NetLogger.Log($"Disconnect, {closed}");
    }

    /// <summary>Sends at once, or behind the frame in flight and those that wait; a heartbeat goes ahead of the waiting ones.</summary>
    public void Send(NetMessage message)
    {
        if (link is not { IsOpen: true } current)
        {
            NetLogger.LogError("Send before Connected not work");
            return;
        }

        NetLogger.Log($"Enqueue send {message.Type}");
        current.Waiting.Add(message);
        if (current.TryBeginSending())
            _ = SendWaiting(current);
    }

    private async Task Run(Link own, Action<bool> callback)
    {
        var isOpen = await Open(own, callback);
        Interlocked.Decrement(ref opening);
        if (isOpen)
            await Receive(own);
        Interlocked.Decrement(ref running);
    }

    private async Task<bool> Open(Link own, Action<bool> callback)
    {
        try
        {
            using var limit = new CancellationTokenSource(longestConnect);
            await own.Socket.ConnectAsync(own.Host, own.Port, limit.Token);
        }
        catch (Exception fault) when (fault is SocketException or ObjectDisposedException or ArgumentException or OperationCanceledException)
        {
            if (Interlocked.CompareExchange(ref link, null, own) != own)
                return false;
            own.Dispose();
            NetLogger.LogError($"{own} - Connect fail with socket error, {(fault as SocketException)?.SocketErrorCode}");
            callback(false);
            return false;
        }

        own.IsOpen = true;
        if (link != own)
            return false;
        NetLogger.Log($"Connect Success {own}");
        callback(true);
        return true;
    }

    private async Task Receive(Link own)
    {
        var reader = new FrameReader();
        try
        {
            while (await own.Receive(reader.Free) is > 0 and var count)
            {
                reader.Received(count);
                if (!HandOut(own, reader))
                    return;
            }

            Break(own, "closed by the server");
        }
        catch (Exception fault)
        {
            Break(own, fault.Message);
        }
    }

    /// <summary>Raises <see cref="OnRecv"/> for every whole frame; false when the link is of no more use.</summary>
    private bool HandOut(Link own, FrameReader reader)
    {
        while (reader.TryRead(out var header, out var body))
        {
            if (!header.IsSound)
            {
                Break(own, $"a frame of {(uint)header.Length} bytes was announced");
                return false;
            }

            var message = Decode(header, body);
            if (link != own)
                return false;
            if (message == null)
            {
                Break(own, $"the body of {header.Type} makes no sense");
                return false;
            }

            NetLogger.Log($"Recv {header.Type} {header.Length}, seq:{header.Sequence}");
            OnRecv?.Invoke(message, header.Length);
        }

        return true;
    }

    /// <summary>Null for a body that can't be decoded. Its bytes stay out of the log: they may hold a session.</summary>
    private static NetMessage? Decode(FrameHeader header, ReadOnlySpan<byte> body)
    {
        if (header.Error != ErrorCode.NoError)
            return NetMessage.Create(header.Type, header.Error);
        if (!NetHelper.sGetMessageParserByType(header.Type, out var parser, out var isRaw))
            NetLogger.LogWarning($"invalid message parser type {header.Type}");
        if (isRaw)
            return new NetRawMessage(header.Type, body.ToArray());

        try
        {
            return NetMessage.Create(header.Type, parser?.ParseFrom(body));
        }
        catch (Exception fault)
        {
            NetLogger.LogError($"ParseRecvMsg failed: {header.Type}, {body.Length} bytes: {fault.Message}");
            return null;
        }
    }

    private async Task SendWaiting(Link own)
    {
        try
        {
            do
            {
                while (own.Waiting.TryTake(out var message))
                    await SendFrame(own, message);
            }
            while (own.TryGoOnSending());
        }
        catch (Exception fault)
        {
            Break(own, fault.Message);
        }
    }

    private async ValueTask SendFrame(Link own, NetMessage message)
    {
        var frame = own.Writer.Write(message, Interlocked.Increment(ref lastSequence));
        OnSend?.Invoke(message, frame.Length);
        NetLogger.Log($"Start Send {message.Type} {frame.Length}");
        while (frame.Length > 0)
            frame = frame[await own.Socket.SendAsync(frame)..];
    }

    /// <summary>Ends the link that failed. One that was closed or replaced before has nothing more to report.</summary>
    private void Break(Link failed, string reason)
    {
        if (Interlocked.CompareExchange(ref link, null, failed) != failed)
            return;
        failed.Dispose();
        NetLogger.LogError($"{failed} - link lost: {reason}");
        OnConnectionBreaked?.Invoke();
    }

    /// <summary>What belongs to one connect: a late event of an old link can never touch the next one.</summary>
    private sealed class Link(string host, int port) : IDisposable
    {
        private volatile bool isOpen;
        private volatile bool isResting;
        private int isSending;

        public string Host { get; } = host;

        public int Port { get; } = port;

        public Socket Socket { get; } = new(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };

        public MessageQueue Waiting { get; } = new();

        public FrameWriter Writer { get; } = new();

        public bool IsOpen
        {
            get => isOpen;
            set => isOpen = value;
        }

        public bool IsIdle
        {
            get
            {
                try
                {
                    // In this order: bytes that have just been taken are seen as work that has not come to rest.
                    return IsOpen && Volatile.Read(ref isSending) == 0 && !Socket.Poll(0, SelectMode.SelectRead) && isResting;
                }
                catch (Exception fault) when (fault is SocketException or ObjectDisposedException)
                {
                    return false;
                }
            }
        }

        /// <summary>Waits for bytes before it takes them, so that they are always seen somewhere: in the socket, or as work.</summary>
        public async ValueTask<int> Receive(Memory<byte> buffer)
        {
            while (!Socket.Poll(0, SelectMode.SelectRead))
            {
                isResting = true;
                await Socket.ReceiveAsync(Memory<byte>.Empty);
                isResting = false;
            }

            return await Socket.ReceiveAsync(buffer);
        }

        /// <summary>True for the one caller that has to send what waits.</summary>
        public bool TryBeginSending() => Interlocked.Exchange(ref isSending, 1) == 0;

        /// <summary>Ends the sender's turn, unless a message came in behind its last look.</summary>
        public bool TryGoOnSending()
        {
            Interlocked.Exchange(ref isSending, 0);
            return !Waiting.IsEmpty && TryBeginSending();
        }

        /// <summary>Lets what was sent arrive: a bare close would reset the link and take it back.</summary>
        public void Dispose()
        {
            try
            {
                Socket.Shutdown(SocketShutdown.Both);
            }
            catch (SocketException)
            {
                // Never connected, or the other side was faster.
            }

            Socket.Dispose();
        }

        public override string ToString() => $"Host:{Host}, Port:{Port}";
    }
}
