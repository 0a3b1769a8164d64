namespace Hufu.LocalServer.Ground;

/// <summary>
/// The clock of the game world. It shows the computer's time, plus the time that was skipped with <see cref="Skip"/>. While the program is running,
/// this clock never goes back, even if the computer's clock is set back.
/// </summary>
/// <remarks><see cref="Present"/> and <see cref="Moment"/> don't advance by themselves. <see cref="Read"/> sets them to the current time before each
/// request. So they stay the same while the request is handled.</remarks>
internal sealed class RealmClock(TimeProvider time)
{
    private long skippedTicks;

    public DateTimeOffset Wall => time.GetUtcNow().AddTicks(Interlocked.Read(ref skippedTicks));

    /// <summary>
    /// The time at the latest call of <see cref="Read"/>, in Unix seconds. <see cref="Moment"/> has the same value, except while an overdue event is
    /// handled: <see cref="Moment"/> is then the time at which the event was due. Events can be overdue because the program was closed, for example.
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
