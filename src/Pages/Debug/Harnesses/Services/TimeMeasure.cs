using Hufu.Engine;

namespace Hufu.Pages.Debug;

/// <summary>Named stopwatches that use the game's time.</summary>
public static class TimeMeasure
{
    private static readonly Dictionary<string, double> mMeasures = [];

    /// <summary>Starts a stopwatch. If it is already running, it keeps its first start time.</summary>
    public static void Begin(string id) => mMeasures.TryAdd(id, Time.Now);

    /// <summary>Stops a stopwatch and returns its seconds; 0 if it wasn't running.</summary>
    public static float End(string id) => mMeasures.Remove(id, out var start) ? (float)Math.Max(0, Time.Now - start) : 0;
}
