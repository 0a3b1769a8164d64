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

        // The servers last ran at some time between "turned" and "Due". If the machine's clock was set back, return "Due", the latest possible time.
        // An earlier estimate could let the time in the game go back. If the clock wasn't set back, return "turned", the earliest possible time.
        // "Due" may still be in the future, and a time in the future would look as if the clock had been set back.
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
