namespace Hufu.Server.Tests;

/// <summary>A clock that only advances when a test tells it to.</summary>
internal sealed class ManualTime : TimeProvider
{
    private readonly List<Action> ticks = [];
    private DateTimeOffset now = new(2026, 3, 1, 12, 0, 0, TimeSpan.Zero);
    private TimeSpan fault;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    /// <summary>The time that a correct clock would show.</summary>
    public DateTimeOffset Correct => now;

    public override DateTimeOffset GetUtcNow() => now + fault;

    public override long GetTimestamp() => now.Ticks;

    /// <summary>Makes the clock wrong by the given time, or correct again if it is zero. No time passes.</summary>
    public void Mislead(TimeSpan by) => fault = by;

    /// <summary>Advances the clock in one step. Every timer that is due fires once.</summary>
    public void Pass(TimeSpan time)
    {
        now += time;
        ticks.ForEach(tick => tick());
    }

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        ticks.Add(() => callback(state));
        return new Timer();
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
