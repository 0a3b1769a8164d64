namespace Hufu.LocalServer.Ground;

/// <summary>
/// The realm's clock. The time never goes back, and stands still during a transaction. Events that were due while the program was closed happen after
/// the next start. Meanwhile, the clock shows the time at which each event was due.
/// </summary>
internal sealed class RealmClock(TimeProvider time)
{
    private long skippedTicks;

    public DateTimeOffset Wall => time.GetUtcNow().AddTicks(Interlocked.Read(ref skippedTicks));

    /// <summary>
    /// The real time, in Unix seconds. Stays the same during a transaction. Overdue updates of the realm run with an earlier <see cref="Moment"/>:
    /// the time at which they were due.
    /// </summary>
    public double Present { get; private set; }

    /// <summary>The realm's current time, in Unix seconds.</summary>
    public double Moment { get; set; }

    public void Read()
    {
        var wall = (Wall - DateTimeOffset.UnixEpoch).TotalSeconds;
        if (wall < Present)
            Skip(TimeSpan.FromSeconds(Present - wall));
        Present = Math.Max(Present, wall);
        Moment = Present;
    }

    public void Skip(TimeSpan span) => Interlocked.Add(ref skippedTicks, span.Ticks);
}
