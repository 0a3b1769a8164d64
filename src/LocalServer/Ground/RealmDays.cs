namespace Hufu.LocalServer.Ground;

/// <summary>Reports the event <see cref="NewDay"/> when a new day begins in the realm.</summary>
internal sealed class RealmDays : RealmPart
{
    private uint turned;

    /// <summary>Time at which the realm was created; 0 before that.</summary>
    public uint Founded { get; private set; }

    public override uint Due => turned == 0 ? 0 : Realm.Calendar.NextDay(turned);

    /// <summary>
    /// Estimates when the servers last ran, for files of old versions that don't contain this time. These files only tell when the realm's last day
    /// began. Normally returns that time. If it is in the future, the machine's clock was set back. Then returns the end of that day, because the
    /// servers can't have run any later.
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
