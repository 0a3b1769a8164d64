namespace Hufu.LocalServer.Ground;

/// <summary>
/// The clock of the game world. It shows the computer's time, plus the time that was skipped with <see cref="Skip"/>. If the computer's clock is set
/// back while the program is running, the clock of the game world doesn't go back.
/// </summary>
/// <remarks>The clock stands still until <see cref="Read"/> is called again. The time therefore stays the same while a request is handled. If an
/// event is handled late, for example because the program was closed, <see cref="Moment"/> is the time at which the event was due.</remarks>
internal sealed class RealmClock(TimeProvider time)
{
    private long skippedTicks;

    public DateTimeOffset Wall => time.GetUtcNow().AddTicks(Interlocked.Read(ref skippedTicks));

    /// <summary>
    /// The real time, in Unix seconds. It is usually the same as <see cref="Moment"/>. But if an event happens late, <see cref="Moment"/> is the time
    /// at which the event was due.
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
