namespace Hufu.ContentBuilder.Build;

/// <summary>
/// Runs loops in parallel. All loops share a limited number of threads, even if one loop runs inside another. This saves memory, because each thread
/// needs memory for its pictures.
/// </summary>
public static class Work
{
    private static readonly ParallelOptions options = new()
    {
        MaxDegreeOfParallelism = Environment.ProcessorCount,
        TaskScheduler = new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Environment.ProcessorCount).ConcurrentScheduler,
    };

    public static void For(int count, Action<int> step) => Parallel.For(0, count, options, step);

    public static void Each<T>(IEnumerable<T> items, Action<T> step) => Parallel.ForEach(items, options, step);
}
