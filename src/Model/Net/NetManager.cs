using System.Collections.Concurrent;
using System.Diagnostics;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Net;

/// <summary>
/// Manages the connections to all servers. Received messages are delivered on the main thread, once per frame. Messages that need no reply can be
/// sent from any thread; everything else must be called on the main thread.
/// </summary>
public sealed class NetManager : Singleton<NetManager>
{
    private readonly Slot?[] slots = new Slot?[Const.Server.Num];
    private readonly Dictionary<MessageId, Action<NetMessage>> handlers = [];
    private readonly Dictionary<MessageId, Queue<NetRpc>> calls = [];
    private readonly MessageQueue received = new();
    private readonly ConcurrentQueue<Slot> broken = new();
    private readonly NetCollector collector = new();
    private readonly List<NetRestoreHandler> restoreHandlers = [];
    private EventSystem listeners = new();
    private NetRestoreHandler? restoring;
    private GameTask? restore;

    public NetManager()
    {
        GameApp.OnUpdate += OnUpdate;
        GameApp.OnQuit += OnQuit;
        GameApp.StartCoroutine(collector.SaveRegularly());
    }

    /// <summary>
    /// Raised on the main thread after a connection was lost. At this point, all connections are already closed and all pending requests are dropped.
    /// </summary>
    public event Action? ConnectionBreaked;

    /// <summary>Raised when all pending requests were dropped.</summary>
    public event Action? CallsDropped;

    /// <summary>Raised before a message is sent, on the thread that sends it.</summary>
    public event Action<NetMessage>? Sending;

    /// <summary>Raised for every received message, before it is delivered.</summary>
    public event Action<NetMessage>? Arrived;

    /// <summary>Raised for every received message, after it was delivered.</summary>
    public event Action<NetMessage>? Handled;

    /// <summary>Receives the exceptions of message handlers. The messages after the failed one are still delivered.</summary>
    public static Action<Exception> OnException { get; set; } = Log.Error;

    /// <summary>
    /// Maximum time for delivering messages in one frame. The remaining messages wait for the next frame, so that many messages can't block the game.
    /// </summary>
    public static TimeSpan LongestDispatch { get; set; } = TimeSpan.FromMilliseconds(100);

    public bool Restoring => restore is { IsDone: false };

    /// <summary>
    /// Sets the address of a server. It is used the next time <paramref name="slot"/> is connected; an open connection stays as it is.
    /// </summary>
    /// <param name="slot">A constant of <see cref="Const.Server"/>.</param>
    /// <param name="host">An IP address or a host name.</param>
    public void setConnection(int slot, string host, int port)
    {
        var entry = slots[slot] ??= CreateSlot();
        entry.Host = host;
        entry.Port = port;
    }

    /// <summary>Connects to a server. Does nothing if the game is already connecting or connected to it.</summary>
    /// <param name="slot">A constant of <see cref="Const.Server"/>.</param>
    /// <param name="callback">Called on the main thread. Receives true if the connection was established and false if it failed.</param>
    public void connect(int slot, Action<bool> callback)
    {
        if (slots[slot] is not { } entry || entry.Connection.IsConnecting || entry.Connection.IsConnected)
            return;

        var attempt = entry.Attempt = new object();
        entry.Connection.Connect(entry.Host, entry.Port, isOpen => GameApp.RunOnMainThread(() =>
        {
            if (entry.Attempt == attempt)
                callback(isOpen);
        }));
    }

    public void disconnect(int slot) => slots[slot]?.Close();

    /// <summary>
    /// Closes a connection and drops the requests that are still waiting for a reply. Otherwise these requests could receive replies from the next
    /// connection.
    /// </summary>
    public void HangUp(int slot)
    {
        disconnect(slot);
        foreach (var type in slots[slot]?.Asked ?? [])
            calls.Remove(type);
    }

    /// <summary>
    /// Closes all connections and removes all handlers, listeners, pending requests and undelivered messages. If <see cref="requestRestore"/> is
    /// still running, it is cancelled and its callback isn't called.
    /// </summary>
    public void disconnectAll()
    {
        if (Restoring)
        {
            restore!.Stop();
            restoring?.CancelRestore();
        }

        foreach (var slot in slots)
            slot?.Close();
        Clear();
    }

    /// <summary>Sends a message to the server with the given slot number. Does nothing if this server isn't connected.</summary>
    public void send(int slot, NetMessage message)
    {
        Sending?.Invoke(message);
        if (GetConnection(slot) is { IsConnected: true } connection)
            connection.Send(message);
    }

    /// <summary>
    /// Sends a request. The next message of the same type from the server is treated as the reply. If the server isn't connected, the request isn't
    /// sent, and the caller gets no error.
    /// </summary>
    public void send(int slot, NetRpc call)
    {
        if (!calls.TryGetValue(call.Request.Type, out var waiting))
            calls.Add(call.Request.Type, waiting = new Queue<NetRpc>());
        waiting.Enqueue(call);
        slots[slot]?.Asked.Add(call.Request.Type);
        send(slot, call.Request);
    }

    /// <summary>Sets the only handler of a message type. Null removes the handler. Throws an exception if the type already has one.</summary>
    public void setMessageNotify(MessageId type, Action<NetMessage>? handler)
    {
        if (handler == null)
            handlers.Remove(type);
        else
            handlers.Add(type, handler);
    }

    public void on(MessageId type, Action<object?> listener) => listeners.on((int)type, listener);

    public void once(MessageId type, Action<object?> listener) => listeners.once((int)type, listener);

    public void removeListener(MessageId type, Action<object?>? listener) => listeners.removeListener((int)type, listener);

    public NetConnection? GetConnection(int slot) => slots[slot]?.Connection;

    public void addRestoreHandler(NetRestoreHandler handler) => restoreHandlers.Add(handler);

    public void removeRestoreHandler(NetRestoreHandler handler) => restoreHandlers.Remove(handler);

    public void clearRestoreHandlers() => restoreHandlers.Clear();

    /// <summary>Restores the game's state after a lost connection. Runs all restore handlers, one after another.</summary>
    /// <param name="callback">Receives null on success, otherwise an error message.</param>
    public void requestRestore(Action<string?>? callback)
    {
        restore?.Stop();
        Clear();
        restore = GameApp.StartCoroutine(Restore([.. restoreHandlers], callback));
    }

    /// <summary>Raises <see cref="ConnectionBreaked"/> for debugging. The connections stay open.</summary>
    public void testBreak() => ConnectionBreaked?.Invoke();

    private Slot CreateSlot()
    {
        var connection = new NetConnection();
        var slot = new Slot(connection);
        connection.OnConnectionBreaked += () => broken.Enqueue(slot);
        connection.OnRecv += (message, _) => received.Add(message);
        connection.OnRecv += collector.OnRecv;
        connection.OnSend += collector.OnSend;
        return slot;
    }

    private void OnUpdate()
    {
        var start = Stopwatch.GetTimestamp();
        while (received.TryTake(out var message))
        {
            Arrived?.Invoke(message);
            Dispatch(message);
            if (Handled is { } observers)
                Notify(observers, message);
            if (Stopwatch.GetElapsedTime(start) > LongestDispatch)
                return;
        }

        // Handle lost connections after the messages: the server's last message may contain the reason why it closed the connection.
        while (broken.TryDequeue(out var slot))
            OnBreak(slot);
    }

    private void Dispatch(NetMessage message)
    {
        var handler = handlers.GetValueOrDefault(message.Type);
        if (calls.TryGetValue(message.Type, out var waiting) && waiting.TryDequeue(out var call))
        {
            if (handler != null)
                Log.Warning($"[NetManager] msg {message.Type} use 'rpc' with 'setMessageNotify', please check carefully");
            call.Complete(message);
            return;
        }

        if (handler == null)
        {
            listeners.emit((int)message.Type, message);
            return;
        }

        if (listeners.has((int)message.Type))
            Log.Warning($"[NetManager] msg {message.Type} use 'setMessageNotify' with 'once' or 'on', please check carefully");
        Notify(handler, message);
    }

    private static void Notify(Action<NetMessage> handler, NetMessage message)
    {
        try
        {
            handler(message);
        }
        catch (Exception fault)
        {
            OnException(fault);
        }
    }

    /// <summary>
    /// Closes all connections because one was lost. Does nothing if the lost connection was meanwhile closed on purpose or connected again.
    /// </summary>
    private void OnBreak(Slot slot)
    {
        if (slot.Attempt == null || slot.Connection.IsConnecting || slot.Connection.IsConnected)
            return;
        NetLogger.LogWarning("Connection broken");
        disconnectAll();
        ConnectionBreaked?.Invoke();
    }

    private void Clear()
    {
        listeners = new EventSystem();
        handlers.Clear();
        calls.Clear();
        received.Clear();
        CallsDropped?.Invoke();
    }

    private IEnumerator<Wait> Restore(NetRestoreHandler[] participants, Action<string?>? callback)
    {
        Log.Info("Start Net Restore");
        foreach (var participant in participants)
        {
            Log.Info($"Start Net Restore {participant.name}");
            restoring = participant;
            participant.RequestRestore();

            // If the handler has already finished, continue at once. Waiting would take at least one frame, and the result of a battle that ends
            // during this frame could be lost. This is because a battle doesn't send its result while restore handlers are running. Instead, the
            // battle's own restore handler must send the result, but can't do so if it has already finished.
            if (!participant.isDone)
                yield return Wait.Until(() => participant.isDone);
            if (!string.IsNullOrEmpty(participant.error))
            {
                Log.Error($"Net Restore Error {participant.error}");
                callback?.Invoke(participant.error);
                yield break;
            }

            Log.Info($"Start Net Restore {participant.name} Done");
        }

        Log.Info("Net Restore Complete");
        callback?.Invoke(null);
    }

    private void OnQuit()
    {
        GameApp.OnUpdate -= OnUpdate;
        disconnectAll();
    }

    private sealed class Slot(NetConnection connection)
    {
        public NetConnection Connection { get; } = connection;

        public string Host { get; set; } = "";

        public int Port { get; set; }

        /// <summary>Types of the requests that were sent over this connection.</summary>
        public HashSet<MessageId> Asked { get; } = [];

        /// <summary>Identifies the latest attempt to connect. Results of earlier attempts are ignored. Null after <see cref="Close"/>.</summary>
        public object? Attempt { get; set; }

        public void Close()
        {
            Attempt = null;
            Connection.Disconnect();
        }
    }
}
