using Hufu.Engine;

namespace Hufu.Pages.Stories;

/// <summary>Gradually shows or hides the scene with a widget that covers it.</summary>
/// <param name="fadeIn">True to show the scene, false to hide it.</param>
public sealed class FadeAction(float time, Widget target, bool fadeIn) : ContinuedAction
{
    private readonly float mFrom = fadeIn ? 1 : 0;
    private readonly float mTo = fadeIn ? 0 : 1;
    private float mTimer;

    protected override void _start()
    {
        target.Alpha = mFrom;
        Log.Info("fade action start");
    }

    protected override void _update(float delta)
    {
        if (mTimer >= time)
        {
            done();
            return;
        }

        mTimer += delta;
        target.Alpha = float.Lerp(mFrom, mTo, Math.Min(1, mTimer / time));
    }

    protected override void _end() => Log.Info("fade action end");
}
