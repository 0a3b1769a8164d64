namespace Hufu.Engine;

/// <summary>Runs jobs on other threads. When a job has finished, its callback is called on the main thread, at the start of a frame.</summary>
public static class Background
{
    private static readonly Lock access = new();
    private static readonly PriorityQueue<Action, long> arrivals = new();
    private static long started;
    private static int running;

    /// <summary>Number of jobs that are running or whose completion hasn't been reported yet. Tests wait until this is 0.</summary>
    public static int Running => Volatile.Read(ref running);

    /// <summary>Whether all jobs have finished. Their completion may not have been reported yet; this happens in the next frame.</summary>
    public static bool IsAtRest
    {
        get
        {
            lock (access)
                return arrivals.Count == Running;
        }
    }

    /// <summary>
    /// Runs the work on another thread, then calls <paramref name="arrive"/> on the main thread with the exception, or null if there was none.
    /// </summary>
    public static void Start(Func<Task> work, Action<Exception?> arrive)
    {
        Interlocked.Increment(ref running);
        var turn = Interlocked.Increment(ref started);
        Task.Run(work).ContinueWith(
            done =>
            {
                var fault = done.IsCanceled ? new OperationCanceledException() : done.Exception?.GetBaseException();
                lock (access)
                    arrivals.Enqueue(() => arrive(fault), turn);
            },
            TaskScheduler.Default);
    }

    /// <summary>Reports the finished jobs, in the order in which they were started.</summary>
    internal static void Deliver()
    {
        var last = Interlocked.Read(ref started);
        while (TakeArrival(last) is { } arrival)
            Guard.Run(arrival);
    }

    private static Action? TakeArrival(long last)
    {
        lock (access)
        {
            if (!arrivals.TryPeek(out _, out var turn) || turn > last)
                return null;
            Interlocked.Decrement(ref running);
            return arrivals.Dequeue();
        }
    }
}
