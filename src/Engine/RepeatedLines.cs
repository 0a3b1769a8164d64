using System.Diagnostics;

namespace Hufu.Engine;

/// <summary>
/// Keeps a log output short when the same error occurs in every frame, by skipping most of the repetitions. Each log output needs its own instance.
/// </summary>
public sealed class RepeatedLines
{
    private const int MostKnown = 500;
    private const int Step = 10;

    private static readonly TimeSpan pause = TimeSpan.FromMinutes(1);

    private readonly Dictionary<string, Series> known = [];

    /// <summary>Returns the line to write, or null if it should be left out. May be called from any thread.</summary>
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

    /// <summary>
    /// Counts an error and returns how often it has occurred so far. After a minute without this error, the count starts again at 1.
    /// </summary>
    /// <param name="fault">The error's stack trace, or its text if there is no stack trace. Errors with the same stack trace count as the same
    /// error.</param>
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
