/*
 * Defers a scene change to a later frame by running it in a task.
 */
namespace Hufu.Engine;

/// <summary>A scene change that a task can wait for.</summary>
public sealed class SceneRequest : IWaitable
{
    internal SceneRequest(Action change) => TaskRunner.Start(new GameTask(Run(change)));

    public bool IsDone { get; private set; }

    public float Progress => IsDone ? 1 : 0;

    private IEnumerator<Wait> Run(Action change)
    {
        yield return Wait.Frame;
        try
        {
            change();
        }
        finally
        {
            // Also set when the change throws, so that waiting tasks can continue.
            IsDone = true;
        }
    }
}
