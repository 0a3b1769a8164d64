using System.Numerics;

namespace Hufu.Engine;

/// <summary>A bar whose value the player sets by tapping or dragging.</summary>
public class Slider : ProgressBar, ITouched
{
    /// <summary>Number of places at which the thumb can stand; 0 for any.</summary>
    public int Steps { get; set; }

    /// <summary>The player let go of it.</summary>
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

    /// <summary>The share of the bar at a point of the screen.</summary>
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
