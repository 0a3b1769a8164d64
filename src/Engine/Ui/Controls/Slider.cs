using System.Numerics;

namespace Hufu.Engine;

/// <summary>A bar whose value the player can change by tapping or dragging.</summary>
public class Slider : ProgressBar, ITouched
{
    /// <summary>Number of positions the thumb can have, or 0 for any position.</summary>
    public int Steps { get; set; }

    /// <summary>Raised when the player releases the slider.</summary>
    public Signal DragFinished { get; } = new();

    bool ITouched.TakesDrags => true;

    protected internal override void OnWake()
    {
        Node.GetOrAdd<HitArea>();
        base.OnWake();
    }

    void ITouched.Pressed(Vector2 position) => Follow(position);

    void ITouched.Dragged(Vector2 position) => Follow(position);

    void ITouched.Released(bool isClick) => DragFinished.Raise(Node);

    /// <summary>Returns the value that the slider has when its thumb is at this position on the screen.</summary>
    protected float ShareAt(Vector2 position)
    {
        if (Foreground is not { } bar || HitTest.PointIn(bar.Node, position) is not { } point)
            return Value;
        var area = bar.Area;
        var share = bar.FillShape == FillShape.Vertical
            ? (point.Y - area.Y) / Math.Max(1, area.Height)
            : (point.X - area.X) / Math.Max(1, area.Width);
        return Math.Clamp(bar.FillReversed ? 1 - share : share, 0, 1);
    }

    protected virtual void Follow(Vector2 position)
    {
        var share = ShareAt(position);
        Value = Steps > 1 ? MathF.Round(share * (Steps - 1)) / (Steps - 1) : share;
    }
}
