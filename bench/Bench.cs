using System.Globalization;

/// <summary>Measures the times of a benchmark and compares them with their limits.</summary>
internal static class Bench
{
    /// <summary>
    /// Maximum processor time of the main thread per frame, in milliseconds. At 30 frames per second, a frame lasts 33 ms. The remaining 11 ms are a
    /// reserve for work that is only done in some frames.
    /// </summary>
    public const double MainThreadLimit = 22;

    /// <summary>
    /// Factor by which all time limits are multiplied. The tests set it, because other tests that run at the same time can slow down single frames.
    /// </summary>
    private static readonly double slack = double.Parse(Environment.GetEnvironmentVariable("HUFU_BENCH_SLACK") ?? "1", CultureInfo.InvariantCulture);

    /// <summary>Returns the lowest processor time and memory of several tries. These are the least affected by other programs.</summary>
    /// <param name="between">Runs before each try and isn't measured.</param>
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

    /// <summary>
    /// Returns whether work was within its time limit. The limit is given in milliseconds on the reference machine, see <see cref="Yardstick"/>.
    /// </summary>
    public static bool IsInTime(double milliseconds, double limit) => IsWithin(milliseconds, limit * Yardstick.Slowness);

    /// <summary>
    /// Returns whether a measured value is within its limit. Use this to compare measurements from the same run. For a fixed time limit, use <see
    /// cref="IsInTime"/>, which allows for the speed of the machine.
    /// </summary>
    public static bool IsWithin(double measured, double limit) => measured <= limit * slack;

    /// <summary>Prints the result and returns the exit code for it.</summary>
    public static int End(bool isFastEnough)
    {
        Console.WriteLine($"{(isFastEnough ? "fast enough" : "TOO SLOW")}; work takes {Yardstick.Slowness:F2} times as long here as where the limits were written");
        return isFastEnough ? 0 : 1;
    }
}
