namespace Hufu.Engine;

/// <summary>
/// Calls handlers with the object that something happened to. <see cref="Set(Action{Node})"/> puts a handler in the place of all others,
/// <see cref="Add(Action{Node})"/> joins them.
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

    /// <summary>Calls those that were there when it began; a fault in one does not keep the others from being called.</summary>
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
