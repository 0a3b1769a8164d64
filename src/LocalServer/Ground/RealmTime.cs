namespace Hufu.LocalServer.Ground;

/// <summary>
/// Remembers how late it is in the realm. Where the machine's clock has gone back behind that, the realm stays whole days ahead of it
/// from then on: it goes on at once, and its days still turn at five.
/// </summary>
internal sealed class RealmTime : RealmPart
{
    private const uint Interval = 10 * GameCalendar.Minute;

    /// <summary>So little is waited for.</summary>
    private const uint Patience = GameCalendar.Hour;

    private uint latest;
    private uint daysAhead;

    public override uint Due => latest + Interval;

    /// <summary>Files that never kept it know the day at least.</summary>
    public override void Begin() => latest = Realm.Get<RealmDays>().LatestBefore(Seconds(Realm.Clock.Wall));

    public override void Advance() => latest = (uint)Realm.Clock.Present;

    /// <summary>
    /// Before anything else happens in the realm. A clock that has come back to the realm's time was put right: that is no time that has
    /// passed.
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
