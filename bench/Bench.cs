using System.Globalization;

/// <summary>Takes the times of a bench and holds them against their limits.</summary>
internal static class Bench
{
    /// <summary>Most milliseconds that a frame may take the main thread: two thirds of its time at 30 a second, since other work comes now and then.</summary>
    public const double MainThreadLimit = 22;

    /// <summary>The tests widen all limits of time by this factor: in one that runs beside others the single frame may be much longer than the rest.</summary>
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

    /// <summary>Whether work took no longer than it may, in milliseconds of the machine on which the limit was written.</summary>
    public static bool IsInTime(double milliseconds, double limit) => IsWithin(milliseconds, limit * Yardstick.Slowness);

    /// <summary>Whether a proportion of two measured times is what it should be on any machine.</summary>
    public static bool IsWithin(double measured, double limit) => measured <= limit * slack;

    /// <summary>Tells the verdict and gives the exit code that goes with it.</summary>
    public static int End(bool isFastEnough)
    {
        Console.WriteLine($"{(isFastEnough ? "fast enough" : "TOO SLOW")}; work takes {Yardstick.Slowness:F2} times as long here as where the limits were written");
        return isFastEnough ? 0 : 1;
    }
}
