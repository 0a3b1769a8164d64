using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>
/// Calls the listeners of numbered events, the latest listener first. If listeners are added or removed during an event, this takes effect after the
/// event.
/// </summary>
public sealed class EventSystem
{
    private readonly Dictionary<int, List<ListenerData>> listeners = [];
    private readonly List<(int Event, ListenerData Listener)> added = [];
    private readonly List<(int Event, Action<object?>? Call)> removed = [];
    private int deliveries;

    public void on(int evt, Action<object?> cb) => Add(evt, new ListenerData(cb, IsOnce: false));

    /// <summary>Subscribes to the next event only.</summary>
    public void once(int evt, Action<object?> cb) => Add(evt, new ListenerData(cb, IsOnce: true));

    /// <summary>
    /// Removes a listener that was added with <see cref="on"/> or <see cref="once"/>. If <paramref name="cb"/> is null, removes all listeners of the
    /// event.
    /// </summary>
    public void removeListener(int evt, Action<object?>? cb = null)
    {
        if (deliveries > 0)
            removed.Add((evt, cb));
        else
            RemoveNow(evt, cb);
    }

    public bool has(int evt) => listeners.TryGetValue(evt, out var list) && list.Exists(static listener => !listener.IsSpent);

    public void emit(int evt, object? data)
    {
        if (!listeners.TryGetValue(evt, out var list))
            return;
        deliveries++;
        for (var i = list.Count - 1; i >= 0; i--)
        {
            var listener = list[i];
            if (listener.IsSpent)
                continue;
            listener.IsSpent = listener.IsOnce;
            Guard.Run(listener.Call, data);
        }

        if (--deliveries > 0)
            return;
        list.RemoveAll(static listener => listener.IsSpent);
        ApplyChanges();
    }

    private void ApplyChanges()
    {
        foreach (var (evt, call) in removed)
            RemoveNow(evt, call);
        removed.Clear();
        foreach (var (evt, listener) in added)
            AddNow(evt, listener);
        added.Clear();
    }

    private void Add(int evt, ListenerData listener)
    {
        if (deliveries > 0)
            added.Add((evt, listener));
        else
            AddNow(evt, listener);
    }

    private void AddNow(int evt, ListenerData listener)
    {
        if (!listeners.TryGetValue(evt, out var list))
            listeners.Add(evt, list = []);
        list.RemoveAll(static known => known.IsSpent);
        if (!list.Exists(known => known.Call == listener.Call && known.IsOnce == listener.IsOnce))
            list.Add(listener);
    }

    private void RemoveNow(int evt, Action<object?>? call)
    {
        if (call == null)
            listeners.Remove(evt);
        else if (listeners.TryGetValue(evt, out var list))
            list.RemoveAll(listener => listener.Call == call);
    }

    private sealed record ListenerData(Action<object?> Call, bool IsOnce)
    {
        public bool IsSpent { get; set; }
    }
}
