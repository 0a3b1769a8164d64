namespace Hufu.Tests.Shared;

/// <summary>
/// A clock for tests that always starts at the same date and time. Tests need this because much in the realm depends on the hour, the weekday and the
/// week.
/// </summary>
internal sealed class FixedDate : TimeProvider
{
    private readonly long start = System.GetTimestamp();

    /// <summary>Noon on a Wednesday, in the machine's time zone.</summary>
    public static DateTimeOffset Noon { get; } = new DateTimeOffset(new DateTime(2026, 12, 23, 12, 0, 0, DateTimeKind.Local)).ToUniversalTime();

    /// <summary>A clock that starts at <see cref="Noon"/> and runs in real time.</summary>
    public static TimeProvider Clock { get; } = new FixedDate();

    public override DateTimeOffset GetUtcNow() => Noon + GetElapsedTime(start);
}
