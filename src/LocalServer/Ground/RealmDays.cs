namespace Hufu.LocalServer.Ground;

/// <summary>Reports the event <see cref="NewDay"/> when a new day begins in the realm.</summary>
internal sealed class RealmDays : RealmPart
{
    private uint turned;

    /// <summary>Time at which the realm was created; 0 before that.</summary>
    public uint Founded { get; private set; }

    public override uint Due => turned == 0 ? 0 : Realm.Calendar.NextDay(turned);

    /// <summary>Estimates when the servers last ran. The result can be wrong by up to a day.</summary>
    /// <param name="moment">The current time of the machine's clock.</param>
    public uint LatestBefore(uint moment)
    {
        var isClockSetBack = turned > moment;

        // The servers last ran at some time between "turned" and "Due". If the machine's clock was set back, return the latest possible time, so that
        // the time in the game doesn't go back. Otherwise, return the earliest possible time. The latest possible time could be in the future, and
        // the clock would wrongly seem to have been set back.
        return isClockSetBack ? Due : turned;
    }

    public void Found() => Founded = turned = Realm.Now;

    public override void Advance()
    {
        var news = Realm.Calendar.Turned(turned, Realm.Now);
        turned = Realm.Now;
        if (news != null)
            Realm.Report(news.Value);
    }
}
