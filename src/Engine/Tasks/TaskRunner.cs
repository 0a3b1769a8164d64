namespace Hufu.Engine;

/// <summary>Advances all running tasks once per frame, in the order in which they were started.</summary>
internal static class TaskRunner
{
    private static readonly List<GameTask> tasks = [];

    public static void Start(GameTask task)
    {
        task.Advance();
        if (!task.IsDone)
            tasks.Add(task);
    }

    public static void RunFrame()
    {
        Run(atEndOfFrame: false);
        tasks.RemoveAll(static task => task.IsDone);
    }

    public static void RunEndOfFrame() => Run(atEndOfFrame: true);

    private static void Run(bool atEndOfFrame)
    {
        var count = tasks.Count;
        for (var i = 0; i < count; i++)
        {
            var task = tasks[i];
            if (task.IsDone || task.WaitsForEndOfFrame != atEndOfFrame)
                continue;
            if (IsReady(task))
                task.Advance();
        }
    }

    /// <summary>
    /// Returns whether the condition that the task waits for is met. If checking the condition throws an exception, the task is stopped.
    /// </summary>
    private static bool IsReady(GameTask task)
    {
        try
        {
            return task.IsReady();
        }
        catch (Exception fault)
        {
            Log.Error(fault);
            task.Stop();
            return false;
        }
    }
}
