using Hufu.Engine;

namespace Hufu.Tests.Shared;

/// <summary>
/// The clock of the game's servers during a test. It advances with the game's frames instead of real time, so that tests don't have to wait.
/// </summary>
internal sealed class PlayedTime : TimeProvider, IDisposable
{
    private readonly List<Action> ticks = [];
    private readonly DateTimeOffset start = FixedDate.Noon.AddSeconds(-Time.RealNow);
    private double nextTick = Time.RealNow + 1;

    public PlayedTime() => Frame.End += Tick;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override DateTimeOffset GetUtcNow() => start.AddSeconds(Time.RealNow);

    public override long GetTimestamp() => GetUtcNow().Ticks;

    /// <summary>Creates a timer that runs every second. The requested times are ignored, because the servers need no other timer.</summary>
    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        ticks.Add(() => callback(state));
        return new Timer();
    }

    public void Dispose() => Frame.End -= Tick;

    private void Tick()
    {
        if (Time.RealNow < nextTick)
            return;
        nextTick = Time.RealNow + 1;
        foreach (var tick in ticks)
            tick();
    }

    private sealed class Timer : ITimer
    {
        public bool Change(TimeSpan dueTime, TimeSpan period) => true;

        public void Dispose()
        {
        }

        public ValueTask DisposeAsync() => default;
    }
}
