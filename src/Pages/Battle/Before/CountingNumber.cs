namespace Hufu.Pages.Battle;

/// <summary>A whole number that runs to its new value in a moment.</summary>
internal sealed class CountingNumber(Action<int> show)
{
    private const float CHANGE_TIME = 0.2f;

    private int shown;
    private int speed;

    /// <summary>The true value, whatever is shown.</summary>
    public int Target { get; private set; }

    public void Set(int target, bool immediately)
    {
        Target = target;
        speed = (int)((target - shown) / CHANGE_TIME);
        if (immediately)
            show(shown = target);
    }

    public void Step(float seconds)
    {
        if (shown == Target)
            return;
        var step = Math.Clamp((int)Math.Abs(seconds * speed), 1, Math.Abs(Target - shown));
        show(shown += step * Math.Sign(Target - shown));
    }
}
