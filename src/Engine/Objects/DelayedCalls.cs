namespace Hufu.Engine;

/// <summary>Runs the calls that were requested with <see cref="Component.CallLater"/>.</summary>
internal static class DelayedCalls
{
    /// <summary>The waiting calls, sorted by time. Calls for the same time are in the order in which they were added.</summary>
    private static readonly List<Entry> waiting = [];
    private static long made;

    private readonly record struct Entry(Component Owner, double Due, Action Call, long Number);

    public static void Add(Component owner, double seconds, Action call)
    {
        var due = Time.Now + Math.Max(0, seconds);
        var place = waiting.Count;
        while (place > 0 && waiting[place - 1].Due > due)
            place--;
        waiting.Insert(place, new Entry(owner, due, call, made++));
    }

    /// <summary>Cancels one call of the owner, or all of them if <paramref name="call"/> is null.</summary>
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
        // Calls that are added while the loop runs must wait for the next frame. Otherwise the loop might never end.
        var end = made;
        while (waiting.Count > 0 && waiting[0] is var next && next.Due <= Time.Now && next.Number < end)
        {
            waiting.RemoveAt(0);
            Guard.Run(next.Call);
        }
    }
}
