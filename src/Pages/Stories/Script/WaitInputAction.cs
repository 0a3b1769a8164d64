using Hufu.Engine;

namespace Hufu.Pages.Stories;

/// <summary>Waits for a tap.</summary>
/// <param name="collider">Where the tap counts.</param>
/// <param name="skipInputTime">After so many seconds it goes on without one; never for 0.</param>
/// <param name="nextSign">Shows that a tap is awaited.</param>
public sealed class WaitInputAction(Node collider, float skipInputTime = 0, Node? nextSign = null) : ContinuedAction
{
    private float mSkipInuptTime = skipInputTime;

    protected override void _start()
    {
        Log.Info("wait input action start");
        Events.Of(collider).Click.Add(done);
        nextSign?.Active = true;
    }

    protected override void _update(float delta)
    {
        if (mSkipInuptTime <= 0)
            return;
        mSkipInuptTime -= delta;
        if (mSkipInuptTime <= 0)
            done();
    }

    protected override void _end()
    {
        nextSign?.Active = false;
        Events.Of(collider).Click.Remove(done);
        Log.Info("wait input action end");
    }
}
