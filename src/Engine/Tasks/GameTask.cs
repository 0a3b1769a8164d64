namespace Hufu.Engine;

/// <summary>A task that runs step by step: a C# iterator that continues when the condition that it yielded is met.</summary>
public sealed class GameTask(IEnumerator<Wait> routine) : IWaitable
{
    private readonly Stack<IEnumerator<Wait>> routines = new([routine]);
    private Wait wait;
    private double due;
    private bool isRunning;

    public bool IsDone { get; private set; }

    internal bool WaitsForEndOfFrame => wait.When == Wait.Kind.EndOfFrame;

    /// <summary>Stops the task where it is. Its 'finally' blocks are run.</summary>
    public void Stop()
    {
        IsDone = true;
        if (isRunning)
            return;
        while (routines.TryPop(out var open))
            Guard.Run(open.Dispose);
    }

    internal bool IsReady() => wait.When switch
    {
        Wait.Kind.Scaled => Time.Now >= due,
        Wait.Kind.Real => Time.RealNow >= due,
        Wait.Kind.Condition => ((Func<bool>)wait.Target!)(),
        Wait.Kind.Waitable => ((IWaitable)wait.Target!).IsDone,
        _ => true,
    };

    /// <summary>
    /// Runs the task until it has to wait. If the task calls another routine, that routine starts immediately, not in the next frame.
    /// </summary>
    internal void Advance()
    {
        isRunning = true;
        try
        {
            while (!IsDone && routines.TryPeek(out var current))
            {
                if (!current.MoveNext())
                {
                    routines.Pop().Dispose();
                    continue;
                }

                wait = current.Current;
                if (wait.When != Wait.Kind.Routine)
                    break;
                routines.Push((IEnumerator<Wait>)wait.Target!);
            }
        }
        catch (Exception fault)
        {
            Log.Error(fault);
            IsDone = true;
        }

        isRunning = false;
        if (IsDone || routines.Count == 0)
            Stop();
        else
            due = wait.Length + (wait.When == Wait.Kind.Real ? Time.RealNow : Time.Now);
    }
}
