using Hufu.Engine;

namespace Hufu.Pages.Debug;

/// <summary>Starts several timers, some at the same time and some after each other, and logs their start and end.</summary>
[Harness("timers", "timers beside and behind each other")]
public sealed class TestTimer : Component
{
    protected override void OnStart()
    {
        addLogOnceTimer("a", 1.2);
        addLogOnceTimer("b", 5);
        addLogOnceTimer("c", 0.5, static () => addLogOnceTimer("c1", 1.5));
        addLogOnceTimer("d", 0.3, static () => addLogOnceTimer("d1", 0.5, static () => addLogOnceTimer("d2", 0.1)));
    }

    private static void addLogOnceTimer(string id, double seconds, Action? then = null)
    {
        var start = Time.Now;
        Log.Info(FormattableString.Invariant($"Timer {id} {seconds:f2} Start: {start:f2}"));
        Timer.once(seconds, () =>
        {
            Log.Info(FormattableString.Invariant($"Timer {id} {seconds:f2} End: {Time.Now:f2}, {Time.Now - start:f2}"));
            then?.Invoke();
        });
    }
}
