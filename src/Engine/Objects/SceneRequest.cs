namespace Hufu.Engine;

/// <summary>A scene change that a task can wait for.</summary>
public sealed class SceneRequest : IWaitable
{
    internal SceneRequest(Func<bool> change) => TaskRunner.Start(new GameTask(Run(change)));

    public bool IsDone { get; private set; }

    public bool Succeeded { get; private set; }

    public float Progress => IsDone ? 1 : 0;

    private IEnumerator<Wait> Run(Func<bool> change)
    {
        yield return Wait.Frame;
        try
        {
            Succeeded = change();
        }
        finally
        {
            IsDone = true;
        }
    }
}
