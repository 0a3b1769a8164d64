namespace Hufu.LocalServer.Ground;

/// <summary>
/// Remembers the latest time that the realm has reached. If the machine's clock was set back to before that time, moves the realm's clock ahead by
/// whole days. The realm then continues at once, and its days still begin at 05:00.
/// </summary>
internal sealed class RealmTime : RealmPart
{
    private const uint Interval = 10 * GameCalendar.Minute;

    /// <summary>
    /// If the machine's clock is behind the realm's clock by at most this many seconds, the realm's clock isn't adjusted. It stands still until the
    /// machine's clock has caught up.
    /// </summary>
    private const uint Patience = GameCalendar.Hour;

    private uint latest;
    private uint daysAhead;

    public override uint Due => latest + Interval;

    /// <summary>
    /// If the realm was last saved by an old version of the program, its file doesn't contain the time. This method then estimates the time from the
    /// realm's last day.
    /// </summary>
    public override void Begin() => latest = Realm.Get<RealmDays>().LatestBefore(Seconds(Realm.Clock.Wall));

    public override void Advance() => latest = (uint)Realm.Clock.Present;

    /// <summary>
    /// Sets the realm's clock at the start, before anything else happens in the realm. Time in the realm must never go back. So if the machine's
    /// clock shows an earlier time than the realm has already reached, the realm's clock is set some days ahead of the machine's clock. Once the
    /// machine's clock has been corrected, these days are removed again. Otherwise they would count as passed time.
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
