using Hufu.Engine;

namespace Hufu.Pages.Stories;

/// <summary>Plays its steps one after another. The next begins within the call that ends the one before.</summary>
public sealed class SequenceAction(params StoryAction[] actions) : ControlAction(actions)
{
    private int mLastActionIdx;

    /// <summary>The place of the step that is played.</summary>
    public int Current { get; private set; }

    /// <summary>The step with which the next start begins.</summary>
    public void setLastActionIdx(int idx) => mLastActionIdx = Math.Max(0, Math.Min(idx, mActions.Count - 1));

    public override void reset()
    {
        base.reset();
        mLastActionIdx = 0;
    }

    protected override void _begin()
    {
        Log.Info("sequence action start");
        Current = mLastActionIdx;
        PlayNext();
    }

    protected override void _update(float delta) => getAction(Current)?.update(delta);

    protected override void _end() => Log.Info("sequence action end");

    private void PlayNext()
    {
        if (getAction(Current) is not { } next)
        {
            done();
            return;
        }

        next.start(() =>
        {
            Current++;
            PlayNext();
        });
    }
}
