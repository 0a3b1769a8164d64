using System.Numerics;

namespace Hufu.Engine;

/// <summary>Shows a share from 0 to 1 as the filled part of a sprite.</summary>
public class ProgressBar : Component
{
    /// <summary>The share that is shown.</summary>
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

    /// <summary>The sprite that is filled; the last one below the bar when none is named.</summary>
    public Sprite? Foreground;

    /// <summary>Follows the end of the filled part.</summary>
    public Node? Thumb;

    /// <summary>Told about every new value, whoever has set it.</summary>
    public Signal<float> Changed { get; } = new();

    /// <summary>Puts the filled part where the value says; called by itself when that changes.</summary>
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
