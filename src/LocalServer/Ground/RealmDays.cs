namespace Hufu.LocalServer.Ground;

/// <summary>Reports the beginning of each day to the realm.</summary>
internal sealed class RealmDays : RealmPart
{
    private uint turned;

    /// <summary>Time at which the realm was created; 0 before that.</summary>
    public uint Founded { get; private set; }

    public override uint Due => turned == 0 ? 0 : Realm.Calendar.NextDay(turned);

    /// <summary>
    /// Some realm files don't contain the last time that the realm's clock showed. For these, returns an estimate: the time at which the realm's last
    /// day began. If this time is still in the future, the machine's clock was set back. The estimate is then the end of that day, so that it isn't
    /// too early.
    /// </summary>
    /// <param name="moment">The current time of the machine's clock.</param>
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
