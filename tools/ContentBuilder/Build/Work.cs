namespace Hufu.ContentBuilder.Build;

/// <summary>
/// Runs loops in parallel, even if one loop runs inside another. All loops share the threads of the pool. <see cref="LimitThreads"/> saves memory,
/// because each thread needs memory for its pictures.
/// </summary>
public static class Work
{
    private static readonly ParallelOptions options = new() { MaxDegreeOfParallelism = Environment.ProcessorCount };

    /// <summary>Keeps the pool from adding threads while loops are waiting for each other.</summary>
    public static void LimitThreads() => ThreadPool.SetMaxThreads(Environment.ProcessorCount, Environment.ProcessorCount);

    public static void For(int count, Action<int> step) => Parallel.For(0, count, options, step);

    public static void Each<T>(IEnumerable<T> items, Action<T> step) => Parallel.ForEach(items, options, step);
}
