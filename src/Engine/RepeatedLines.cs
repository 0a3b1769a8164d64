using System.Diagnostics;

namespace Hufu.Engine;

/// <summary>
/// Keeps what is written down of the log short when the same fault comes back in each frame: after some times only every tenth of it is
/// told, then every hundredth, and so on until it has stopped for a while. One for each place that lines are written to.
/// </summary>
public sealed class RepeatedLines
{
    private const int MostKnown = 500;
    private const int Step = 10;

    private static readonly TimeSpan pause = TimeSpan.FromMinutes(1);

    private readonly Dictionary<string, Series> known = [];

    /// <summary>Any thread may ask; null for a line that isn't worth writing.</summary>
    public LogLine? Filter(LogLine line)
    {
        if (line.Level == LogLevel.Info)
            return line;
        lock (known)
        {
            var times = Count(line.Stack.Length > 0 ? line.Stack : line.Text);
            var step = Step;
            while (times >= step * Step)
                step *= Step;
            if (times <= Step)
                return line;
            return times % step == 0 ? line with { Text = $"{line.Text} (came {times} times)" } : null;
        }
    }

    /// <summary>What comes from the same place is the same fault, whatever it says.</summary>
    private int Count(string fault)
    {
        if (known.Count >= MostKnown)
            known.Clear();
        var now = Stopwatch.GetTimestamp();
        var series = known.GetValueOrDefault(fault);
        var times = Stopwatch.GetElapsedTime(series.Last, now) < pause ? series.Times + 1 : 1;
        known[fault] = new Series(times, now);
        return times;
    }

    private readonly record struct Series(int Times, long Last);
}
