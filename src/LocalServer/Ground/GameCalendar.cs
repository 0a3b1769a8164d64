namespace Hufu.LocalServer.Ground;

/// <summary>The game's days: they turn at 05:00 of this machine's time, and weeks on Mondays. Moments are Unix seconds.</summary>
internal sealed class GameCalendar(TimeZoneInfo zone)
{
    public const uint Minute = 60;
    public const uint Hour = 60 * Minute;
    public const uint Day = 24 * Hour;

    private const int DaysOfWeek = 7;
    private static readonly TimeOnly dayBegins = new(5, 0);

    /// <summary>Prices by the minute count one that is begun as whole.</summary>
    public static uint MinutesBegun(uint seconds) => (seconds + Minute - 1) / Minute;

    public DateOnly DayOf(uint moment) => DateOnly.FromDateTime(Local(moment) - dayBegins.ToTimeSpan());

    /// <summary>What this machine's clock shows at a moment.</summary>
    public TimeOnly ClockAt(uint moment) => TimeOnly.FromDateTime(Local(moment));

    public uint Start(DateOnly day)
    {
        var start = day.ToDateTime(dayBegins);
        return (uint)new DateTimeOffset(start, zone.GetUtcOffset(start)).ToUnixTimeSeconds();
    }

    /// <summary>When the clock shows a time on a day of the game; the small hours are the last of it.</summary>
    public uint At(DateOnly day, TimeOnly time) => Start(day) + (uint)(time - dayBegins).TotalSeconds;

    /// <summary>When the day after that of the moment begins.</summary>
    public uint NextDay(uint moment) => Start(DayOf(moment).AddDays(1));

    /// <summary>When the clock next strikes that hour.</summary>
    public uint NextHour(uint moment, int hour)
    {
        var sinceDayBegan = (uint)(new TimeOnly(hour, 0) - dayBegins).TotalSeconds;
        var today = Start(DayOf(moment)) + sinceDayBegan;
        return today > moment ? today : NextDay(moment) + sinceDayBegan;
    }

    public uint NextWeek(uint moment) => Start(Monday(DayOf(moment)).AddDays(DaysOfWeek));

    /// <summary>When a day begins, counted in weeks and days from the Monday of a moment's week.</summary>
    public uint StartOfWeek(uint moment, int weeks, int days = 0) => Start(Monday(DayOf(moment)).AddDays(weeks * DaysOfWeek + days));

    /// <summary>How many Mondays have begun between two moments; none when the clock was set back.</summary>
    public int WeeksBetween(uint from, uint to) => Math.Max(0, Monday(DayOf(to)).DayNumber - Monday(DayOf(from)).DayNumber) / DaysOfWeek;

    /// <summary>What has turned between two moments; null when the second lies in no later day.</summary>
    public NewDay? Turned(uint from, uint to)
    {
        var first = DayOf(from);
        var last = DayOf(to);
        return last > first
            ? new NewDay(last.DayNumber - first.DayNumber, Monday(last) != Monday(first), (last.Year, last.Month) != (first.Year, first.Month))
            : null;
    }

    private DateTime Local(uint moment) => TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeSeconds(moment), zone).DateTime;

    /// <summary>Day number 0 was a Monday.</summary>
    private static DateOnly Monday(DateOnly day) => day.AddDays(-(day.DayNumber % DaysOfWeek));
}
