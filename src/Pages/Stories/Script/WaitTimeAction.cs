/*
 * Subtracts each update's delta from the remaining time and ends at zero or below, so even a time
 * of 0 waits for one update.
 */
using Hufu.Engine;

namespace Hufu.Pages.Stories;

/// <summary>Waits for a number of seconds.</summary>
public sealed class WaitTimeAction(float time) : ContinuedAction
{
    private float mTime = time;

    protected override void _start() => Log.Info("wait action start");

    protected override void _update(float delta)
    {
        mTime -= delta;
        if (mTime <= 0)
            done();
    }

    protected override void _end() => Log.Info("wait action end");
}
