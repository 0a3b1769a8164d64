namespace Hufu.Game.Core;

/// <summary>The events listed in <see cref="Const.UIEvents"/>. Pages and data classes use them to inform each other about changes.</summary>
public static class NamedEvents
{
    private static readonly Dictionary<string, EventHandlerGroup> events = [];

    public static void Add(string name, Action<EventArgs> handler)
    {
        if (!events.TryGetValue(name, out var group))
            events[name] = group = new EventHandlerGroup();
        group.Add(handler);
    }

    public static void Remove(string name, Action<EventArgs> handler)
    {
        if (!events.TryGetValue(name, out var group))
            return;
        group.Remove(handler);
        if (group.IsEmpty)
            events.Remove(name);
    }

    /// <summary>Raises an event. All handlers have run when this returns, so the sender can read results that they wrote to the arguments.</summary>
    public static void Send(string name, EventArgs? args = null)
    {
        if (events.TryGetValue(name, out var group))
            group.Emit(args ?? EventArgs.Empty);
    }

    /// <summary>Removes all handlers. Called when all pages are closed.</summary>
    public static void Clear() => events.Clear();
}
