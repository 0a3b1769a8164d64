using System.Collections.Concurrent;

namespace Hufu.Engine;

/// <summary>Work that other threads do for the game. Its end arrives on the main thread, at the start of a frame.</summary>
public static class Background
{
    private static readonly ConcurrentQueue<Action> arrivals = [];
    private static int running;

    /// <summary>How much is under way or has not arrived yet: whoever steps the game by hand can wait for it.</summary>
    public static int Running => Volatile.Read(ref running);

    /// <summary>Does the work on another thread, then calls <paramref name="arrive"/> on the main one with what went wrong, if anything.</summary>
    public static void Start(Func<Task> work, Action<Exception?> arrive)
    {
        Interlocked.Increment(ref running);
        Task.Run(work).ContinueWith(
            done => arrivals.Enqueue(() =>
            {
                Interlocked.Decrement(ref running);
                arrive(done.IsCanceled ? new OperationCanceledException() : done.Exception?.GetBaseException());
            }),
            TaskScheduler.Default);
    }

    internal static void Deliver()
    {
        for (var left = arrivals.Count; left > 0 && arrivals.TryDequeue(out var arrival); left--)
            Guard.Run(arrival);
    }
}
