/*
 * Runs the body and then the callback inside start, so the next step of a sequence starts before
 * isDone turns true here.
 */
using Hufu.Engine;

namespace Hufu.Pages.Stories;

/// <summary>Runs a delegate and ends immediately.</summary>
public sealed class ImmediateAction(Action? body) : StoryAction
{
    private bool mIsDone;

    public void start(Action? cb)
    {
        Log.Info("immediate action start");
        body?.Invoke();
        Log.Info("immediate action end");
        cb?.Invoke();
        mIsDone = true;
    }

    public void update(float delta)
    {
    }

    public bool isDone() => mIsDone;
}
