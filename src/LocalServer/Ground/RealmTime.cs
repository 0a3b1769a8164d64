namespace Hufu.LocalServer.Ground;

/// <summary>
/// Remembers the latest time that the realm has reached. If the machine's clock was set back to before that time, moves the realm's clock ahead by
/// whole days. The realm then continues at once, and its days still begin at 05:00.
/// </summary>
internal sealed class RealmTime : RealmPart
{
    private const uint Interval = 10 * GameCalendar.Minute;

    /// <summary>
    /// If the machine's clock is behind the realm's time by no more than this many seconds, nothing is adjusted: the realm waits until the clock has
    /// caught up.
    /// </summary>
    private const uint Patience = GameCalendar.Hour;

    private uint latest;
    private uint daysAhead;

    public override uint Due => latest + Interval;

    /// <summary>If the realm's file is older than this part, estimates the time from the realm's last day.</summary>
    public override void Begin() => latest = Realm.Get<RealmDays>().LatestBefore(Seconds(Realm.Clock.Wall));

    public override void Advance() => latest = (uint)Realm.Clock.Present;

    /// <summary>
    /// Adjusts the realm's clock to the machine's. Call this before anything else happens in the realm. If the machine's clock was wrong at an
    /// earlier start and has been corrected since then, the days that were added to the realm's clock are removed again. Otherwise the correction
    /// would count as passed time.
    /// </summary>
    /// <returns>Whether the machine's clock has gone back.</returns>
    public bool GoOn()
    {
        var behind = (long)latest - Patience - Seconds(Realm.Clock.Wall);
        var needed = behind > 0 ? (uint)(behind / GameCalendar.Day) + 1 : 0;
        var isBack = needed > daysAhead;
        if (isBack || needed < daysAhead / 2)
            daysAhead = needed;
        Realm.Clock.Skip(TimeSpan.FromDays(daysAhead));
        return isBack;
    }

    private static uint Seconds(DateTimeOffset moment) => (uint)moment.ToUnixTimeSeconds();
}
