namespace Hufu.Engine;

/// <summary>Work that other threads do for the game. Its end arrives on the main thread, at the start of a frame.</summary>
public static class Background
{
    private static readonly Lock access = new();
    private static readonly PriorityQueue<Action, long> arrivals = new();
    private static long started;
    private static int running;

    /// <summary>How much is under way or has not arrived yet: whoever steps the game by hand can wait for it.</summary>
    public static int Running => Volatile.Read(ref running);

    /// <summary>No other thread has anything left to do: all that was started arrives in the next frame.</summary>
    public static bool IsAtRest
    {
        get
        {
            lock (access)
                return arrivals.Count == Running;
        }
    }

    /// <summary>Does the work on another thread, then calls <paramref name="arrive"/> on the main one with what went wrong, if anything.</summary>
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

    /// <summary>What has ended arrives in the order in which it was started.</summary>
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
