namespace Hufu.Engine;

/// <summary>
/// A list of handlers that are called with the node on which an event occurred. <see cref="Set(Action{Node})"/> replaces all handlers, and <see cref="Add(Action{Node})"/> adds another one.
/// </summary>
public sealed class Signal
{
    private Delegate[] handlers = [];

    public bool IsEmpty => handlers.Length == 0;

    public void Set(Action<Node> handler) => handlers = [handler];

    public void Set(Action handler) => handlers = [handler];

    public void Add(Action<Node> handler) => handlers = [.. handlers, handler];

    public void Add(Action handler) => handlers = [.. handlers, handler];

    public void Remove(Action<Node> handler) => handlers = Handlers.Without(handlers, handler);

    public void Remove(Action handler) => handlers = Handlers.Without(handlers, handler);

    public void Clear() => handlers = [];

    /// <summary>
    /// Calls the handlers. Those that are added during the call are not included. If a handler throws, the others are still called.
    /// </summary>
    public void Raise(Node node)
    {
        foreach (var handler in handlers)
        {
            if (handler is Action<Node> full)
                Guard.Run(full, node);
            else
                Guard.Run((Action)handler);
        }
    }
}
