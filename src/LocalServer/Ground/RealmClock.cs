namespace Hufu.LocalServer.Ground;

/// <summary>
/// The realm's time. It stands still during a transaction, and lies in the past while the realm catches up. It never goes back, whatever the
/// machine's clock does.
/// </summary>
internal sealed class RealmClock(TimeProvider time)
{
    private long skippedTicks;

    /// <summary>The machine's time, and all that was skipped.</summary>
    public DateTimeOffset Wall => time.GetUtcNow().AddTicks(Interlocked.Read(ref skippedTicks));

    /// <summary>The moment that the realm is catching up with.</summary>
    public double Present { get; private set; }

    /// <summary>The moment at which things are happening, in Unix seconds.</summary>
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
