namespace Hufu.LocalServer.Ground;

/// <summary>
/// Prevents the time in the game from going back by more than an hour if the machine's clock was set back. For this purpose, days are added to the
/// machine's time when the servers start. Only whole days are added, so a new day in the game still begins at 05:00.
/// </summary>
internal sealed class RealmTime : RealmPart
{
    private const uint Interval = 10 * GameCalendar.Minute;

    /// <summary>If the machine's clock was set back by this many seconds or less, the realm's clock isn't corrected.</summary>
    private const uint ToleratedStepBack = GameCalendar.Hour;

    private uint latest;
    private uint daysAhead;

    public override uint Due => latest + Interval;

    /// <summary>Estimates when the servers last ran. Only called if the save file doesn't contain this time yet.</summary>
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
