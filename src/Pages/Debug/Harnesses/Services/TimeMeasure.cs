using Hufu.Engine;

namespace Hufu.Pages.Debug;

/// <summary>Stopwatches by name, on the game's time.</summary>
public static class TimeMeasure
{
    private static readonly Dictionary<string, double> mMeasures = [];

    /// <summary>One that runs already goes on from its first start.</summary>
    public static void Begin(string id) => mMeasures.TryAdd(id, Time.Now);

    /// <summary>Seconds since it began; 0 when it did not.</summary>
    public static float End(string id) => mMeasures.Remove(id, out var start) ? (float)Math.Max(0, Time.Now - start) : 0;
}
