namespace Hufu.Tests.Shared;

/// <summary>The day on which tests take place: much in the realm depends on the hour, the weekday and the week.</summary>
internal sealed class FixedDate : TimeProvider
{
    private readonly long start = System.GetTimestamp();

    /// <summary>A Wednesday, by this machine's clocks.</summary>
    public static DateTimeOffset Noon { get; } = new DateTimeOffset(new DateTime(2026, 12, 23, 12, 0, 0, DateTimeKind.Local)).ToUniversalTime();

    /// <summary>Runs as the real time does, from that noon on.</summary>
    public static TimeProvider Clock { get; } = new FixedDate();

    public override DateTimeOffset GetUtcNow() => Noon + GetElapsedTime(start);
}
