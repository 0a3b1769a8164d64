using System.Numerics;

namespace Hufu.Engine;

/// <summary>Shows which part of a scroll view's content is visible. The player can drag it to scroll.</summary>
public sealed class ScrollBar : Component, ITouched
{
    private Vector2? held;

    /// <summary>The moving part of the scroll bar. The track behind it is the widget on the same node as this component.</summary>
    public Widget? Thumb;

    public bool IsVertical { get; set; } = true;

    /// <summary>Scroll position from 0 to 1.</summary>
    public float Value { get; private set; }

    /// <summary>The visible fraction of the content.</summary>
    public float BarSize { get; private set; } = 1;

    /// <summary>Raised with the new value when the player drags the scroll bar.</summary>
    public Signal<float> Moved { get; } = new();

    bool ITouched.TakesDrags => true;

    private float Length => (IsVertical ? Node.Get<Widget>()?.Height : Node.Get<Widget>()?.Width) ?? 0;

    protected internal override void OnWake()
    {
        Node.GetOrAdd<HitArea>();
        Thumb ??= Node.Children.Select(static child => child.Get<Widget>()).FirstOrDefault(static widget => widget != null);
        Show();
    }

    void ITouched.Pressed(Vector2 position) => held = position;

    void ITouched.Dragged(Vector2 position)
    {
        var way = position - (held ?? position);
        held = position;
        var room = Length * (1 - BarSize);
        if (room < 1)
            return;
        Value = Math.Clamp(Value + (IsVertical ? -way.Y : way.X) / room, 0, 1);
        Show();
        Moved.Raise(Node, Value);
    }

    void ITouched.Released(bool isClick) => held = null;

    /// <summary>Updates the scroll bar from the view without raising <see cref="Moved"/>.</summary>
    internal void Follow(float value, float size)
    {
        Value = Math.Clamp(value, 0, 1);
        BarSize = Math.Clamp(size, 0.05f, 1);
        Show();
    }

    /// <summary>Updates the thumb. Hides the scroll bar if all content fits into the view.</summary>
    private void Show()
    {
        for (var i = 0; i < Node.Children.Count; i++)
            Node.Children[i].Active = BarSize < 0.999f;
        if (Thumb is not { } thumb)
            return;
        var length = Length * BarSize;
        var start = (Length - length) * (0.5f - Value);
        if (IsVertical)
        {
            thumb.Height = length;
            thumb.Node.LocalPosition = thumb.Node.LocalPosition with { Y = start };
        }
        else
        {
            thumb.Width = length;
            thumb.Node.LocalPosition = thumb.Node.LocalPosition with { X = -start };
        }
    }
}
