using System.Numerics;

namespace Hufu.Engine;

/// <summary>Shows a value from 0 to 1 as the filled part of a sprite.</summary>
public class ProgressBar : Component
{
    /// <summary>The current value, from 0 to 1.</summary>
    public float Value
    {
        get;
        set
        {
            var next = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
            if (field == next)
                return;
            field = next;
            Show();
            Changed.Raise(Node, next);
        }
    }

    /// <summary>The sprite that is filled. Found automatically if it isn't set.</summary>
    public Sprite? Foreground;

    /// <summary>A node that is placed at the end of the filled part.</summary>
    public Node? Thumb;

    /// <summary>Raised when the value changes, no matter whether the player or code has set it.</summary>
    public Signal<float> Changed { get; } = new();

    /// <summary>Updates the filled part. Called automatically when the value changes.</summary>
    protected virtual void Show()
    {
        if (Foreground is not { } sprite)
            return;
        sprite.FillAmount = Value;
        if (Thumb is not { } thumb)
            return;
        var area = Bounds.Of(sprite.Area, sprite.Node, thumb.Parent ?? Node);
        var share = sprite.FillReversed ? 1 - Value : Value;
        thumb.LocalPosition = sprite.FillShape == FillShape.Vertical
            ? new Vector3(area.Center.X, area.Y + area.Height * share, thumb.LocalPosition.Z)
            : new Vector3(area.X + area.Width * share, area.Center.Y, thumb.LocalPosition.Z);
    }

    protected internal override void OnWake()
    {
        Foreground ??= FindForeground();
        Show();
    }

    private Sprite? FindForeground() => Node.AllBelow<Sprite>(includeInactive: true).FindLast(sprite => Thumb == null || sprite.Node != Thumb);
}
