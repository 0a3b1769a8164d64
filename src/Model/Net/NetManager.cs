using System.Collections.Concurrent;
using System.Diagnostics;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Net;

/// <summary>
/// The one door to all servers. Messages come in on other threads and are handed out on the main thread, once a frame: to the
/// oldest request that waits for their type, else to the handler of the type, else to its listeners. Any thread may send a plain
/// message; everything else belongs to the main thread.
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

    /// <summary>Raised on the main thread when a link broke; by then all links are closed and nothing waits any more.</summary>
    public event Action? ConnectionBreaked;

    /// <summary>Raised when the requests that wait for a reply were forgotten.</summary>
    public event Action? CallsDropped;

    /// <summary>Raised for every message that is to go out, on the thread that sends it.</summary>
    public event Action<NetMessage>? Sending;

    /// <summary>Raised for every message before it is handed out.</summary>
    public event Action<NetMessage>? Arrived;

    /// <summary>Raised for every message after whoever it was for has had it.</summary>
    public event Action<NetMessage>? Handled;

    /// <summary>Takes what a handler throws, so that the messages behind it are still handed out.</summary>
    public static Action<Exception> OnException { get; set; } = Log.Error;

    /// <summary>A flood of messages may slow the game down, but not stop it: what is left waits for the next frame.</summary>
    public static TimeSpan LongestDispatch { get; set; } = TimeSpan.FromMilliseconds(100);

    public bool Restoring => restore is { IsDone: false };

    /// <summary>Sets where the next connect of a slot goes; an open connection stays.</summary>
    /// <param name="host">A numeric address or a name.</param>
    public void setConnection(int slot, string host, int port)
    {
        var entry = slots[slot] ??= CreateSlot();
        entry.Host = host;
        entry.Port = port;
    }

    /// <summary>The callback hears the result on the main thread. It is never called for a slot that is already in use.</summary>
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

    /// <summary>Closes a link and forgets the requests that wait on it: they would take the replies of the next link.</summary>
    public void HangUp(int slot)
    {
        disconnect(slot);
        foreach (var type in slots[slot]?.Asked ?? [])
            calls.Remove(type);
    }

    /// <summary>Closes all links and forgets handlers, listeners, waiting requests and messages. A restore that was under way ends unheard.</summary>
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

    /// <summary>Drops the message when the slot isn't connected.</summary>
    public void send(int slot, NetMessage message)
    {
        Sending?.Invoke(message);
        if (GetConnection(slot) is { IsConnected: true } connection)
            connection.Send(message);
    }

    /// <summary>The call waits for its reply even when the request was dropped.</summary>
    public void send(int slot, NetRpc call)
    {
        if (!calls.TryGetValue(call.Request.Type, out var waiting))
            calls.Add(call.Request.Type, waiting = new Queue<NetRpc>());
        waiting.Enqueue(call);
        slots[slot]?.Asked.Add(call.Request.Type);
        send(slot, call.Request);
    }

    /// <summary>Makes this the one handler of the type; null removes it. A second handler is a mistake and throws.</summary>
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

    /// <summary>Asks the restore handlers one after another; the callback hears null, or what went wrong.</summary>
    public void requestRestore(Action<string?>? callback)
    {
        restore?.Stop();
        Clear();
        restore = GameApp.StartCoroutine(Restore([.. restoreHandlers], callback));
    }

    /// <summary>Does what follows a broken link, without closing any.</summary>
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

        // Only now: a server's last messages say why it closes the link.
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

    /// <summary>One broken link ends them all, unless its slot was closed or connected anew before the main thread heard of it.</summary>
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
            // Who is done at once leaves no frame in between: the last one may have sent what only a whole link takes.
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

        /// <summary>The kinds of requests that go over it.</summary>
        public HashSet<MessageId> Asked { get; } = [];

        /// <summary>The connect whose result still counts.</summary>
        public object? Attempt { get; set; }

        public void Close()
        {
            Attempt = null;
            Connection.Disconnect();
        }
    }
}
