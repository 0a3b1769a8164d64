using System.Numerics;

namespace Hufu.Engine;

/// <summary>What happens to one object under the player's finger. Asking for it makes the object touchable.</summary>
public sealed class Events : Component
{
    /// <summary>Touched and let go on the same object.</summary>
    public Signal Click { get; } = new();

    /// <summary>True when a finger comes down on it, false when that finger goes up, wherever it is by then.</summary>
    public Signal<bool> Press { get; } = new();

    /// <summary>Set by whoever makes use of a press while it lasts: letting go is no click then. Each press begins without it.</summary>
    public bool IsHold { get; set; }

    /// <summary>True when the mouse comes over it, false when it leaves.</summary>
    public Signal<bool> Hover { get; } = new();

    public Signal DragStart { get; } = new();

    /// <summary>The way of a finger that came down on it, in interface units since the last call.</summary>
    public Signal<Vector2> Drag { get; } = new();

    public Signal DragEnd { get; } = new();

    /// <summary>Another object was dragged here and let go; the handler is given that object.</summary>
    public Signal<Node> Drop { get; } = new();

    /// <summary>Raised before any object that listens to clicks gets one.</summary>
    public static event Action? AnyClick;

    /// <summary>The events of an object, added to it when it had none.</summary>
    public static Events Of(Node node)
    {
        if (node.Get<HitArea>() == null)
            node.Add<HitArea>();
        return node.GetOrAdd<Events>();
    }

    /// <summary>The events of the object that carries the component.</summary>
    public static Events Of(Component component) => Of(component.Node);

    internal void RaiseClick()
    {
        if (!Click.IsEmpty)
            AnyClick?.Invoke();
        Click.Raise(Node);
    }
}
