namespace Hufu.LocalServer.Ground;

/// <summary>
/// Prevents the realm's time from going back when the machine's clock is set back. In this case, the realm's clock is set one or more whole days
/// ahead of the machine's clock. Whole days are used so that a day in the realm still begins at 05:00.
/// </summary>
internal sealed class RealmTime : RealmPart
{
    private const uint Interval = 10 * GameCalendar.Minute;

    /// <summary>No days are added to the realm's clock if the machine's clock was set back by less than an hour.</summary>
    private const uint ToleratedStepBack = GameCalendar.Hour;

    private uint latest;
    private uint daysAhead;

    public override uint Due => latest + Interval;

    /// <summary>Estimates when the servers last ran, because old save files don't contain this time.</summary>
    public override void Begin() => latest = Realm.Get<RealmDays>().LatestBefore(Seconds(Realm.Clock.Wall));

    public override void Advance() => latest = (uint)Realm.Clock.Present;

    /// <summary>Sets the realm's clock. Call this when the servers start, before anything else happens in the realm.</summary>
    /// <returns>Whether the machine's clock was set back by more than an hour since the servers last ran.</returns>
    public bool GoOn()
    {
        var behind = (long)latest - ToleratedStepBack - Seconds(Realm.Clock.Wall);
        var needed = behind > 0 ? (uint)(behind / GameCalendar.Day) + 1 : 0;
        var isBack = needed > daysAhead;
        if (isBack || needed < daysAhead / 2)
            daysAhead = needed;
        Realm.Clock.Skip(TimeSpan.FromDays(daysAhead));
        return isBack;
    }

    private static uint Seconds(DateTimeOffset moment) => (uint)moment.ToUnixTimeSeconds();
}
