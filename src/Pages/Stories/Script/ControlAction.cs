namespace Hufu.Pages.Stories;

/// <summary>Base of the steps that play other steps. No steps can be added after the start.</summary>
public abstract class ControlAction(params StoryAction[] actions) : ContinuedAction
{
    protected List<StoryAction> mActions { get; } = [.. actions];

    public StoryAction? getAction(int idx) => idx >= 0 && idx < mActions.Count ? mActions[idx] : null;

    public int numActions() => mActions.Count;

    public void add(StoryAction action)
    {
        if (Status == ActionStatus.READY)
            mActions.Add(action);
    }

    public virtual void reset() => mActions.Clear();

    protected override void _start()
    {
        if (mActions.Count == 0)
            done();
        else
            _begin();
    }

    protected abstract void _begin();
}
