namespace Hufu.LocalServer.Ground;

/// <summary>The game's calendar. Days begin at 05:00 in this machine's time zone, and weeks begin on Mondays. All times are Unix seconds.</summary>
internal sealed class GameCalendar(TimeZoneInfo zone)
{
    public const uint Minute = 60;
    public const uint Hour = 60 * Minute;
    public const uint Day = 24 * Hour;

    private const int DaysOfWeek = 7;
    private static readonly TimeOnly dayBegins = new(5, 0);

    /// <summary>Rounds seconds up to whole minutes, for prices per minute.</summary>
    public static uint MinutesBegun(uint seconds) => (seconds + Minute - 1) / Minute;

    public DateOnly DayOf(uint moment) => DateOnly.FromDateTime(Local(moment) - dayBegins.ToTimeSpan());

    /// <summary>Returns the local time of day.</summary>
    public TimeOnly ClockAt(uint moment) => TimeOnly.FromDateTime(Local(moment));

    public uint Start(DateOnly day)
    {
        var start = day.ToDateTime(dayBegins);
        return (uint)new DateTimeOffset(start, zone.GetUtcOffset(start)).ToUnixTimeSeconds();
    }

    /// <summary>
    /// Converts a time of day in a game day to Unix seconds. A game day begins at 05:00, so times before 05:00 are on the next calendar date.
    /// </summary>
    public uint At(DateOnly day, TimeOnly time) => Start(day) + (uint)(time - dayBegins).TotalSeconds;

    /// <summary>Returns the start of the next game day.</summary>
    public uint NextDay(uint moment) => AfterDays(moment, 1);

    /// <summary>Returns the end of a period of whole game days. The day that contains <paramref name="moment"/> is the first of them.</summary>
    public uint AfterDays(uint moment, int days) => Start(DayOf(moment).AddDays(days));

    /// <summary>Returns the next time at which the clock shows the given hour.</summary>
    public uint NextHour(uint moment, int hour)
    {
        var sinceDayBegan = (uint)(new TimeOnly(hour, 0) - dayBegins).TotalSeconds;
        var today = Start(DayOf(moment)) + sinceDayBegan;
        return today > moment ? today : NextDay(moment) + sinceDayBegan;
    }

    public uint NextWeek(uint moment) => Start(Monday(DayOf(moment)).AddDays(DaysOfWeek));

    /// <summary>Returns the time at which a certain day of a week begins. By default, this is the Monday.</summary>
    /// <param name="moment">Any time. Weeks are counted from the week that contains this time.</param>
    /// <param name="weeks">0 for the week that contains <paramref name="moment"/>, 1 for the next week, -1 for the week before.</param>
    /// <param name="days">0 for Monday, 1 for Tuesday, and so on.</param>
    public uint StartOfWeek(uint moment, int weeks, int days = 0) => Start(Monday(DayOf(moment)).AddDays(weeks * DaysOfWeek + days));

    /// <summary>
    /// Returns how many times a new week has started between two times. Weeks start on Monday. Returns 0 if the second time is earlier.
    /// </summary>
    public int WeeksBetween(uint from, uint to) => Math.Max(0, Monday(DayOf(to)).DayNumber - Monday(DayOf(from)).DayNumber) / DaysOfWeek;

    /// <summary>
    /// Checks whether a new day has begun between two times. If so, returns the number of new days, and whether a new week or month has begun too.
    /// Otherwise returns null.
    /// </summary>
    public NewDay? Turned(uint from, uint to)
    {
        var first = DayOf(from);
        var last = DayOf(to);
        return last > first
            ? new NewDay(last.DayNumber - first.DayNumber, Monday(last) != Monday(first), (last.Year, last.Month) != (first.Year, first.Month))
            : null;
    }

    private DateTime Local(uint moment) => TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeSeconds(moment), zone).DateTime;

    /// <summary>Returns the Monday of a day's week. This works because day number 0 was a Monday.</summary>
    private static DateOnly Monday(DateOnly day) => day.AddDays(-(day.DayNumber % DaysOfWeek));
}
