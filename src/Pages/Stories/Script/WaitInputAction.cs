using Hufu.Engine;

namespace Hufu.Pages.Stories;

/// <summary>Waits for a tap.</summary>
/// <param name="collider">Node that receives the tap.</param>
/// <param name="skipInputTime">Seconds after which the story continues without a tap; 0 for no limit.</param>
/// <param name="nextSign">Shown while waiting for the tap.</param>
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
