using Hufu.Engine;

namespace Hufu.Pages.Stories;

/// <summary>Base of the steps that take time. A step can only be played once.</summary>
public abstract class ContinuedAction : StoryAction
{
    private Action? mCB;

    public enum ActionStatus
    {
        READY,
        START,
        DONE,
    }

    protected ActionStatus Status { get; private set; }

    public void start(Action? cb)
    {
        if (Status != ActionStatus.READY)
        {
            Log.Warning("Action already start");
            return;
        }

        mCB = cb;
        Status = ActionStatus.START;
        _start();
    }

    public void update(float delta)
    {
        if (Status == ActionStatus.START)
            _update(delta);
    }

    public bool isDone() => Status == ActionStatus.DONE;

    /// <summary>Ends the step and immediately calls its callback.</summary>
    protected void done()
    {
        if (isDone())
            return;
        Status = ActionStatus.DONE;
        _end();
        mCB?.Invoke();
    }

    protected abstract void _start();

    protected virtual void _update(float delta)
    {
    }

    protected virtual void _end()
    {
    }
}
