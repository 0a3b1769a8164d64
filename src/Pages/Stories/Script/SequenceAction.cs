using Hufu.Engine;

namespace Hufu.Pages.Stories;

/// <summary>Plays several steps one after the other. When a step ends, the next one starts at once, not in the next frame.</summary>
public sealed class SequenceAction(params StoryAction[] actions) : ControlAction(actions)
{
    private int mLastActionIdx;

    /// <summary>Index of the current step.</summary>
    public int Current { get; private set; }

    /// <summary>Sets the index of the step with which the sequence begins when it is started.</summary>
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
