using System.Net;
using System.Net.Sockets;
using Hufu.Protocol;

namespace Hufu.Game.Net;

/// <summary>
/// The client's TCP connection to one of its servers. Events are raised on background threads. After the connection was closed, it can be opened
/// again.
/// </summary>
public sealed class NetConnection
{
    private static readonly TimeSpan longestConnect = TimeSpan.FromSeconds(10);
    private static int lastSequence;

    private Link? link;
    private int opening;
    private int running;

    /// <summary>Raised when the connection was lost: the server closed it, the network failed or invalid data arrived.</summary>
    public event Action? OnConnectionBreaked;

    /// <summary>Raised when a message has arrived. The number is the length of its frame in bytes.</summary>
    public event Action<NetMessage, int>? OnRecv;

    /// <summary>Raised when a message is about to be sent. The number is the length of its frame in bytes.</summary>
    public event Action<NetMessage, int>? OnSend;

    public bool IsConnecting => link is { IsOpen: false };

    public bool IsConnected => link is { IsOpen: true };

    /// <summary>Whether the game is connecting, or the callback of <see cref="Connect"/> is still running.</summary>
    public bool IsOpening => Volatile.Read(ref opening) > 0;

    /// <summary>
    /// Whether nothing waits to be sent, and no connection is being opened or closed. Used by tests that run the client and the servers in turns.
    /// </summary>
    public bool IsIdle => Volatile.Read(ref running) == (link is { IsOpen: true, IsSending: false } ? 1 : 0);

    /// <summary>Null while the connection isn't open.</summary>
    public Traffic? Traffic => link?.Traffic;

    /// <summary>Starts connecting.</summary>
    /// <param name="host">An IP address or a host name.</param>
    /// <param name="callback">Called on another thread. Receives true if the connection was established and false if it failed. Not called after <see
    /// cref="Disconnect"/>.</param>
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

    /// <summary>Adds a message to the end of the queue. Heartbeats are the exception: they are sent before all other waiting messages.</summary>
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
            own.Traffic = new Traffic(((IPEndPoint)own.Socket.LocalEndPoint!).Port, own.Port);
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
            while (await own.Socket.ReceiveAsync(reader.Free) is > 0 and var count)
            {
                reader.Received(count);
                if (!HandOut(own, reader))
                    return;
                own.Traffic!.CountTaken(count);
            }

            Break(own, "closed by the server");
        }
        catch (Exception fault)
        {
            Break(own, fault.Message);
        }
    }

    /// <summary>
    /// Raises <see cref="OnRecv"/> for every complete frame. Returns false if the connection was closed, for example because a frame is invalid.
    /// </summary>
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

    /// <summary>
    /// Decodes a message. Returns null if its body is invalid. An invalid body isn't written to the log, because it may contain the player's session
    /// key.
    /// </summary>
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
        own.Traffic!.CountSent(frame.Length);
        OnSend?.Invoke(message, frame.Length);
        NetLogger.Log($"Start Send {message.Type} {frame.Length}");
        while (frame.Length > 0)
            frame = frame[await own.Socket.SendAsync(frame)..];
    }

    /// <summary>Closes a failed connection and reports the loss. Does nothing if the connection was already closed.</summary>
    private void Break(Link failed, string reason)
    {
        if (Interlocked.CompareExchange(ref link, null, failed) != failed)
            return;
        failed.Dispose();
        NetLogger.LogError($"{failed} - link lost: {reason}");
        OnConnectionBreaked?.Invoke();
    }

    /// <summary>
    /// A single connection: its socket and the messages that wait to be sent. Each new connection gets a new object, so that late events of an old
    /// connection can't affect the new connection.
    /// </summary>
    private sealed class Link(string host, int port) : IDisposable
    {
        private volatile Traffic? traffic;
        private int isSending;

        public string Host { get; } = host;

        public int Port { get; } = port;

        public Socket Socket { get; } = new(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };

        public MessageQueue Waiting { get; } = new();

        public FrameWriter Writer { get; } = new();

        /// <summary>Null until the connection is open.</summary>
        public Traffic? Traffic
        {
            get => traffic;
            set => traffic = value;
        }

        public bool IsOpen => traffic != null;

        public bool IsSending => !Waiting.IsEmpty || Volatile.Read(ref isSending) != 0;

        /// <summary>Returns true if no other thread is sending. The caller must then send the waiting messages.</summary>
        public bool TryBeginSending() => Interlocked.Exchange(ref isSending, 1) == 0;

        /// <summary>
        /// Returns whether the caller must continue to send. Call this after sending all waiting messages. The result is true if more messages have
        /// been added since then, unless another thread is already sending them.
        /// </summary>
        public bool TryGoOnSending()
        {
            Interlocked.Exchange(ref isSending, 0);
            return !Waiting.IsEmpty && TryBeginSending();
        }

        /// <summary>Shuts the connection down before closing it. Otherwise it would be reset, and data that was just sent would be lost.</summary>
        public void Dispose()
        {
            try
            {
                Socket.Shutdown(SocketShutdown.Both);
            }
            catch (SocketException)
            {
                // The socket was never connected, or the server has already closed the connection.
            }

            Socket.Dispose();
        }

        public override string ToString() => $"Host:{Host}, Port:{Port}";
    }
}
