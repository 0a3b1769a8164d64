namespace Hufu.LocalServer.Ground;

/// <summary>
/// The realm's clock. Its time never goes back, and doesn't change during a transaction. When the program starts again, the clock first runs through
/// the time that was missed.
/// </summary>
internal sealed class RealmClock(TimeProvider time)
{
    private long skippedTicks;

    public DateTimeOffset Wall => time.GetUtcNow().AddTicks(Interlocked.Read(ref skippedTicks));

    /// <summary>
    /// The real time of the current transaction, in Unix seconds. <see cref="Moment"/> is earlier while the realm catches up with missed time.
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
