namespace Hufu.Game.Core;

/// <summary>The handlers of one event in <see cref="NamedEvents"/>, called in the order in which they were added.</summary>
internal sealed class EventHandlerGroup
{
    private Action<EventArgs>[] handlers = [];

    public bool IsEmpty => handlers.Length == 0;

    public void Add(Action<EventArgs> handler) => handlers = [.. handlers, handler];

    /// <summary>Removes the latest registration of the handler.</summary>
    public void Remove(Action<EventArgs> handler)
    {
        var index = Array.LastIndexOf(handlers, handler);
        if (index >= 0)
            handlers = [.. handlers[..index], .. handlers[(index + 1)..]];
    }

    /// <summary>Calls all handlers. Handlers that are added or removed meanwhile take effect at the next event.</summary>
    public void Emit(EventArgs args)
    {
        foreach (var handler in handlers)
            handler(args);
    }
}
