namespace Hufu.Engine;

/// <summary>
/// Like <see cref="Signal"/>, but also passes a value to the handlers, such as the distance of a drag or the new value of a slider.
/// </summary>
public sealed class Signal<T>
{
    private Delegate[] handlers = [];

    public bool IsEmpty => handlers.Length == 0;

    public void Set(Action<Node, T> handler) => handlers = [handler];

    public void Set(Action<T> handler) => handlers = [handler];

    public void Add(Action<Node, T> handler) => handlers = [.. handlers, handler];

    public void Add(Action<T> handler) => handlers = [.. handlers, handler];

    public void Remove(Action<Node, T> handler) => handlers = Handlers.Without(handlers, handler);

    public void Remove(Action<T> handler) => handlers = Handlers.Without(handlers, handler);

    public void Clear() => handlers = [];

    public void Raise(Node node, T value)
    {
        foreach (var handler in handlers)
        {
            if (handler is Action<T> brief)
                Guard.Run(brief, value);
            else
                Guard.Run((Action<Node, T>)handler, node, value);
        }
    }
}
