/*
 * Starts its steps together in list order and ends through a shared counter in their callbacks.
 */
using Hufu.Engine;

namespace Hufu.Pages.Stories;

/// <summary>Plays several steps at the same time. Ends when all of them have ended.</summary>
public sealed class ParallelAction(params StoryAction[] actions) : ControlAction(actions)
{
    private int mNumActionDone;

    protected override void _begin()
    {
        Log.Info("parallel action start");
        mNumActionDone = 0;
        foreach (var action in mActions)
        {
            action.start(() =>
            {
                // Steps that end inside start count too: with two steps, an immediate one gives 1,
                // and the other's end gives 2 and calls done.
                if (++mNumActionDone == mActions.Count)
                    done();
            });
        }
    }

    protected override void _update(float delta)
    {
        foreach (var action in mActions)
            action.update(delta);
    }

    protected override void _end() => Log.Info("parallel action done");
}
