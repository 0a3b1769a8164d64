using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Changes the color of the widget on the same node over time.</summary>
public sealed class UIColorAnimation : Component
{
    private Widget? widget;
    private float time;

    /// <summary>The colors that the widget takes one after the other. <see cref="locations"/> contains the time for each of them.</summary>
    public Color[] colors { get; set; } = [];

    /// <summary>The time at which each color is reached, as a fraction of <see cref="duration"/>, in ascending order.</summary>
    public float[] locations { get; set; } = [];

    public bool loop { get; set; }

    public float duration { get; set; } = 1;

    public void SetColorOnLocation(float location)
    {
        if (widget == null || colors.Length == 0)
            return;
        var next = 0;
        while (next < colors.Length && locations[next] <= location)
            next++;
        if (next == 0 || next == colors.Length)
        {
            widget.Color = colors[Math.Max(0, next - 1)];
            return;
        }

        var (from, to) = (locations[next - 1], locations[next]);
        widget.Color = Color.Lerp(colors[next - 1], colors[next], (location - from) / (to - from));
    }

    protected override void OnWake()
    {
        widget = Node.Get<Widget>();
        SetColorOnLocation(0);
    }

    protected override void OnUpdate()
    {
        time += Time.Delta;
        if (time > duration)
        {
            if (!loop)
            {
                Enabled = false;
                return;
            }

            time %= duration;
        }

        SetColorOnLocation(time / duration);
    }
}
