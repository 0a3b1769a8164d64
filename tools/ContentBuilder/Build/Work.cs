namespace Hufu.ContentBuilder.Build;

/// <summary>Runs loops side by side, nested ones included, on a few threads only: others work on this machine too.</summary>
public static class Work
{
    private const int Threads = 4;

    private static readonly ParallelOptions s_options = new()
    {
        MaxDegreeOfParallelism = Threads,
        TaskScheduler = new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Threads).ConcurrentScheduler,
    };

    public static void For(int count, Action<int> step) => Parallel.For(0, count, s_options, step);

    public static void Each<T>(IEnumerable<T> items, Action<T> step) => Parallel.ForEach(items, s_options, step);
}
