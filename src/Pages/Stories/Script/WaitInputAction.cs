using Hufu.Engine;

namespace Hufu.Pages.Stories;

/// <summary>Waits for a tap.</summary>
/// <param name="collider">Where the tap counts.</param>
/// <param name="skipInputTime">After so many seconds it goes on without one; never for 0. Asked when the step begins.</param>
/// <param name="nextSign">Shows that a tap is awaited.</param>
public sealed class WaitInputAction(Node collider, Func<float> skipInputTime, Node? nextSign = null) : ContinuedAction
{
    /// <summary>Whoever taps twice to read a line has meant that, not the way on.</summary>
    private const float SecondsOfDoubleTap = 0.6f;

    private float mSkipInuptTime;
    private float waited;

    public WaitInputAction(Node collider, float skipInputTime = 0, Node? nextSign = null)
        : this(collider, () => skipInputTime, nextSign)
    {
    }

    protected override void _start()
    {
        Log.Info("wait input action start");
        mSkipInuptTime = skipInputTime();
        waited = 0;
        Events.Of(collider).Click.Add(GoOn);
        nextSign?.Active = true;
    }

    protected override void _update(float delta)
    {
        waited += delta;
        if (mSkipInuptTime <= 0)
            return;
        mSkipInuptTime -= delta;
        if (mSkipInuptTime <= 0)
            done();
    }

    protected override void _end()
    {
        nextSign?.Active = false;
        Events.Of(collider).Click.Remove(GoOn);
        Log.Info("wait input action end");
    }

    private void GoOn()
    {
        if (waited >= SecondsOfDoubleTap)
            done();
    }
}
