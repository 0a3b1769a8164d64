namespace Hufu.Game.Core;

/// <summary>The handlers of one named interface event, called in the order in which they were registered.</summary>
internal sealed class EventHandlerGroup
{
    private Action<EventArgs>[] handlers = [];

    public bool IsEmpty => handlers.Length == 0;

    public void Add(Action<EventArgs> handler) => handlers = [.. handlers, handler];

    /// <summary>Removes the newest registration of the handler.</summary>
    public void Remove(Action<EventArgs> handler)
    {
        var index = Array.LastIndexOf(handlers, handler);
        if (index >= 0)
            handlers = [.. handlers[..index], .. handlers[(index + 1)..]];
    }

    /// <summary>A handler that registers or leaves now changes the next event, not this one.</summary>
    public void Emit(EventArgs args)
    {
        foreach (var handler in handlers)
            handler(args);
    }
}
