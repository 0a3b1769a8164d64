namespace Hufu.LocalServer.Ground;

/// <summary>Reports the beginning of each day to the realm.</summary>
internal sealed class RealmDays : RealmPart
{
    private uint turned;

    /// <summary>Time at which the realm was created; 0 before that.</summary>
    public uint Founded { get; private set; }

    public override uint Due => turned == 0 ? 0 : Realm.Calendar.NextDay(turned);

    /// <summary>
    /// Estimates the last time that the realm's clock showed, for realm files that don't contain this time. Normally this is the beginning of the
    /// realm's last day. If the machine's clock was set back to before that day, this is the end of the day.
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
