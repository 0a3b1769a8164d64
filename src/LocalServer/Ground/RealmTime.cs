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

    /// <summary>Before anything else happens in the realm.</summary>
    /// <returns>Whether the machine's clock has gone back.</returns>
    public bool GoOn()
    {
        Realm.Clock.Skip(TimeSpan.FromDays(daysAhead));
        var wall = Seconds(Realm.Clock.Wall);
        if (latest <= wall + Patience)
            return false;
        var days = (latest - wall + GameCalendar.Day - 1) / GameCalendar.Day;
        daysAhead += days;
        Realm.Clock.Skip(TimeSpan.FromDays(days));
        return true;
    }

    private static uint Seconds(DateTimeOffset moment) => (uint)moment.ToUnixTimeSeconds();
}
