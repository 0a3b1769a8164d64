namespace Hufu.LocalServer.Ground;

/// <summary>
/// The clock of the game world. <see cref="RealmTime"/> sets it when the servers start. From then on it runs evenly, like the clients' clocks: also
/// while the machine sleeps, and without regard to changes of the machine's clock.
/// </summary>
/// <remarks><see cref="Present"/> and <see cref="Moment"/> don't advance by themselves. <see cref="Read"/> sets them to the current time before each
/// request. So they stay the same while the request is handled.</remarks>
internal sealed class RealmClock(TimeProvider time)
{
    private readonly DateTimeOffset start = time.GetUtcNow();
    private readonly long startStamp = time.GetTimestamp();
    private long skippedTicks;

    /// <summary>What the machine's clock shows now.</summary>
    public DateTimeOffset OfMachine => time.GetUtcNow();

    public DateTimeOffset Wall => start + time.GetElapsedTime(startStamp) + TimeSpan.FromTicks(Interlocked.Read(ref skippedTicks));

    /// <summary>
    /// The time at the latest call of <see cref="Read"/>, in Unix seconds. <see cref="Moment"/> has the same value, except while an overdue event is
    /// handled: <see cref="Moment"/> is then the time at which the event was due. Events can be overdue because the program was closed, for example.
    /// </summary>
    public double Present { get; private set; }

    /// <summary>The realm's current time, in Unix seconds.</summary>
    public double Moment { get; set; }

    public void Read() => Moment = Present = (Wall - DateTimeOffset.UnixEpoch).TotalSeconds;

    public void Skip(TimeSpan span) => Interlocked.Add(ref skippedTicks, span.Ticks);
}
