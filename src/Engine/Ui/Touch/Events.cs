using System.Numerics;

namespace Hufu.Engine;

/// <summary>The touch events of a node. Use <see cref="Of(Node)"/> to get them, which also makes the node touchable.</summary>
public sealed class Events : Component
{
    /// <summary>Raised when a finger touches the node and is lifted while still over it.</summary>
    public Signal Click { get; } = new();

    /// <summary>
    /// Raised with true when a finger touches the node, and with false when that finger is lifted, even if it is somewhere else by then.
    /// </summary>
    public Signal<bool> Press { get; } = new();

    /// <summary>
    /// Set this during a press to handle it as a long press: lifting the finger then doesn't raise a click. Reset at the start of each press.
    /// </summary>
    public bool IsHold { get; set; }

    /// <summary>Raised with true when the mouse enters the node, and with false when it leaves.</summary>
    public Signal<bool> Hover { get; } = new();

    public Signal DragStart { get; } = new();

    /// <summary>Raised while a finger that has touched the node is moving, with the distance since the last call in interface units.</summary>
    public Signal<Vector2> Drag { get; } = new();

    public Signal DragEnd { get; } = new();

    /// <summary>Raised when another node was dragged here and released. The handler receives that node.</summary>
    public Signal<Node> Drop { get; } = new();

    /// <summary>Raised before each click on a node that has a click handler.</summary>
    public static event Action? AnyClick;

    /// <summary>Returns the events of a node. Adds them and a touch area if the node has none.</summary>
    public static Events Of(Node node)
    {
        if (node.Get<HitArea>() == null)
            node.Add<HitArea>();
        return node.GetOrAdd<Events>();
    }

    public static Events Of(Component component) => Of(component.Node);

    internal void RaiseClick()
    {
        if (!Click.IsEmpty)
            AnyClick?.Invoke();
        Click.Raise(Node);
    }
}
