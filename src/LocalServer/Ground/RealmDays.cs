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

        // The servers last ran at an unknown time between "turned" and "Due". If the machine's clock was set back, return the latest possible time,
        // "Due". With an earlier time, the clock in the game could go back too. Otherwise, return the earliest possible time, "turned", because "Due"
        // may be in the future. The game would take a time in the future as a sign that the machine's clock was set back.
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
