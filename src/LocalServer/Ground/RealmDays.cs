namespace Hufu.LocalServer.Ground;

/// <summary>Reports the beginning of each day to the realm.</summary>
internal sealed class RealmDays : RealmPart
{
    private uint turned;

    /// <summary>Time at which the realm was created; 0 before that.</summary>
    public uint Founded { get; private set; }

    public override uint Due => turned == 0 ? 0 : Realm.Calendar.NextDay(turned);

    /// <summary>
    /// Returns the latest time that the realm can have reached: the end of its current day if that day began after the given time, otherwise the
    /// start of that day.
    /// </summary>
    public uint LatestBefore(uint moment) => turned > moment ? Due : turned;

    public void Found() => Founded = turned = Realm.Now;

    public override void Advance()
    {
        var news = Realm.Calendar.Turned(turned, Realm.Now);
        turned = Realm.Now;
        if (news != null)
            Realm.Report(news.Value);
    }
}
