namespace Hufu.Game.Core;

/// <summary>The events of <see cref="Const.UIEvents"/>, by which pages and models tell each other about changes.</summary>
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

    /// <summary>Tells all handlers of the event before it returns, so that the sender can read what they wrote into the record.</summary>
    public static void Send(string name, EventArgs? args = null)
    {
        if (events.TryGetValue(name, out var group))
            group.Emit(args ?? EventArgs.Empty);
    }

    /// <summary>The pages are gone, and nobody hears any more.</summary>
    public static void Clear() => events.Clear();
}
