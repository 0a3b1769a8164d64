namespace Hufu.Engine;

/// <summary>Calls that components asked for after some seconds of scaled time.</summary>
internal static class DelayedCalls
{
    private static readonly List<(Component Owner, double Due, Action Call)> waiting = [];
    private static readonly List<(Component Owner, double Due, Action Call)> due = [];

    public static void Add(Component owner, double seconds, Action call) => waiting.Add((owner, Time.Now + seconds, call));

    /// <summary>Forgets one call of the owner, or all of them when none is named.</summary>
    public static void Remove(Component owner, Action? call)
    {
        for (var i = waiting.Count - 1; i >= 0; i--)
        {
            if (waiting[i].Owner == owner && (call == null || waiting[i].Call == call))
                waiting.RemoveAt(i);
        }
    }

    public static void Run()
    {
        for (var i = 0; i < waiting.Count; i++)
        {
            if (waiting[i].Due <= Time.Now)
                due.Add(waiting[i]);
        }

        if (due.Count == 0)
            return;
        due.Sort(static (a, b) => a.Due.CompareTo(b.Due));
        foreach (var entry in due)
        {
            if (waiting.Remove(entry))
                Guard.Run(entry.Call);
        }

        due.Clear();
    }
}
