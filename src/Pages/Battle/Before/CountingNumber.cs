namespace Hufu.Pages.Battle;

/// <summary>An integer. When it changes, the displayed number quickly counts up or down to the new value.</summary>
internal sealed class CountingNumber(Action<int> show)
{
    private const float CHANGE_TIME = 0.2f;

    private int shown;
    private int speed;

    /// <summary>The actual value. The displayed number may still be counting up or down to it.</summary>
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
