namespace Hufu.ContentBuilder.Build;

/// <summary>
/// Runs loops in parallel. Nested loops share the same threads, because each additional thread would hold its own pictures in memory.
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
