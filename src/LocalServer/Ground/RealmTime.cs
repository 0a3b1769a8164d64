namespace Hufu.LocalServer.Ground;

/// <summary>
/// Sets the realm's clock when the servers start. The clock shows the machine's time, but never goes back. If the machine's clock was set back by
/// days, the realm stays ahead of it by whole days, so a new day in the game still begins at 05:00.
/// </summary>
internal sealed class RealmTime : RealmPart
{
    private const uint Interval = GameCalendar.Minute;

    /// <summary>The realm's clock and the machine's clock can drift apart by this many seconds while the servers run.</summary>
    private const uint Drift = GameCalendar.Hour;

    /// <summary>The machine's clock can be wrong by this many seconds at each start, if it is read in the wrong time zone.</summary>
    private const uint TimeZones = 14 * GameCalendar.Hour;

    private const uint DaysOfMonth = 30;

    private uint latest;

    /// <summary>What the machine's clock showed at <see cref="latest"/>. 0 if this isn't known.</summary>
    private uint machineAtLatest;

    private uint daysAhead;

    public override uint Due => latest + Interval;

    /// <summary>Estimates when the servers last ran. Only called if the save file doesn't contain this time yet.</summary>
    public override void Begin() => latest = Realm.Get<RealmDays>().LatestBefore(Seconds(Realm.Clock.OfMachine));

    public override void Advance()
    {
        latest = (uint)Realm.Clock.Present;
        machineAtLatest = Seconds(Realm.Clock.OfMachine);
    }

    /// <summary>Sets the realm's clock. Call this when the servers start, before anything else happens in the realm.</summary>
    /// <returns>Whether the realm is now ahead of the machine's clock by more days than at the previous start.</returns>
    public bool GoOn()
    {
        var machine = Seconds(Realm.Clock.OfMachine);
        var daysBefore = daysAhead;

        // The machine's clock may have been set while the servers were running. This rounds to the nearest day: if it rounded down, absences wouldn't count
        // until the hours that are left over have passed.
        if (machineAtLatest != 0)
            daysAhead = DaysAheadOf(machineAtLatest, GameCalendar.Day / 2);

        // It may also have been set since then. If the realm is ahead by a month or more, and the clock has gone on by more than a month and by most of
        // these days, the clock was probably put right, and the realm needn't be ahead.
        var needed = DaysAheadOf(machine, Drift);
        var isPutRight = daysAhead >= DaysOfMonth
            && machine > machineAtLatest + Interval + DaysOfMonth * GameCalendar.Day
            && needed < daysAhead / 2.0;
        if (needed > daysAhead || isPutRight)
            daysAhead = needed;
        var now = Math.Max(latest, machine + daysAhead * GameCalendar.Day);
        Realm.Clock.Skip(TimeSpan.FromSeconds((long)now - machine));
        return daysAhead > daysBefore;
    }

    private static uint Seconds(DateTimeOffset moment) => (uint)moment.ToUnixTimeSeconds();

    /// <summary>
    /// Returns by how many whole days <see cref="latest"/> is ahead of a time of the machine's clock. If only a time zone makes the difference, these are
    /// still <see cref="daysAhead"/>.
    /// </summary>
    /// <param name="missing">The last day also counts as whole if up to this many seconds are missing.</param>
    private uint DaysAheadOf(uint machine, uint missing)
    {
        var ahead = (long)latest - machine;
        if (Math.Abs(ahead - (long)daysAhead * GameCalendar.Day) <= TimeZones)
            return daysAhead;
        return ahead + Drift < GameCalendar.Day ? 0 : (uint)((ahead + missing) / GameCalendar.Day);
    }
}
