using System.Globalization;

/// <summary>Takes the times of a bench and holds them against their limits.</summary>
internal static class Bench
{
    /// <summary>Most milliseconds that a frame may take the main thread: two thirds of its time at 30 a second, since other work comes now and then.</summary>
    public const double MainThreadLimit = 22;

    /// <summary>The tests widen all limits of time by this factor: a machine that runs them beside others is slower.</summary>
    private static readonly double slack = double.Parse(Environment.GetEnvironmentVariable("HUFU_BENCH_SLACK") ?? "1", CultureInfo.InvariantCulture);

    /// <summary>The least processor time and memory of several tries: what the work itself takes, whatever else goes on.</summary>
    /// <param name="between">What comes before each try and doesn't count.</param>
    public static (double Milliseconds, long Bytes) Best(Action action, int tries, Action? between = null)
    {
        var best = (Milliseconds: double.MaxValue, Bytes: long.MaxValue);
        for (var i = 0; i < tries; i++)
        {
            between?.Invoke();
            var bytes = GC.GetAllocatedBytesForCurrentThread();
            var start = Processor.Milliseconds;
            action();
            var time = Processor.Milliseconds - start;
            best = (Math.Min(best.Milliseconds, time), Math.Min(best.Bytes, GC.GetAllocatedBytesForCurrentThread() - bytes));
        }

        return best;
    }

    public static bool IsWithin(double measured, double limit) => measured <= limit * slack;

    /// <summary>Tells the verdict and gives the exit code that goes with it.</summary>
    public static int End(bool isFastEnough)
    {
        Console.WriteLine(isFastEnough ? "fast enough" : "TOO SLOW");
        return isFastEnough ? 0 : 1;
    }
}
