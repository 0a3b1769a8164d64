using System.Globalization;
using System.Text;

namespace Hufu.Game.Core;

/// <content>Countdowns, durations and dates. Unix times are converted to the time zone of this device. A game day begins at five in the
/// morning.</content>
public static partial class Util
{
    private const int Minute = 60;
    private const int Hour = 60 * Minute;
    private const int Day = 24 * Hour;

    /// <summary>The end of the year 9998. With later times, adding a few days could exceed the limit of <see cref="DateTime"/>.</summary>
    private const long MaxUnixSeconds = 253_370_764_799;

    /// <summary>The hour at which a new game day begins.</summary>
    public const int DayStart = 5;

    /// <summary>The server's time in Unix seconds.</summary>
    public static long UnixNow => (long)ToUnix(Timer.Now);

    /// <summary>Formats a countdown like '01:02:03:04' (days, hours, minutes, seconds). Days are only shown if there are any.</summary>
    public static string ConvertSecondToCdTime(int seconds, bool showHour, bool showSecond)
    {
        var text = new StringBuilder();
        if (seconds >= Day)
            text.Append(TwoDigits(seconds / Day)).Append(':');
        if (showHour)
            text.Append(TwoDigits(seconds % Day / Hour)).Append(':');
        text.Append(TwoDigits(seconds % Hour / Minute));
        if (showSecond)
            text.Append(':').Append(TwoDigits(seconds % Minute));
        return text.ToString();
    }

    /// <summary>Formats a duration as hours, minutes and seconds with their units. Parts that are 0 are left out.</summary>
    public static string ConvertSecondToString(int seconds) =>
        (Hours(seconds / Hour) + Minutes(seconds % Hour / Minute) + Seconds(seconds % Minute)).TrimEnd();

    /// <summary>Formats only the largest unit of a duration.</summary>
    public static string ConvertToBigTime(int seconds) => seconds switch
    {
        >= Day => Days(seconds / Day),
        >= Hour => Hours(seconds / Hour),
        >= Minute => Minutes(seconds / Minute),
        _ => Seconds(seconds),
    };

    /// <summary>Formats a duration as days, hours and minutes.</summary>
    public static string ConvertTimeMinMinute(int seconds) => ConvertTimeMinHour(seconds) + Minutes(seconds % Hour / Minute);

    /// <summary>Formats a duration as days and hours.</summary>
    public static string ConvertTimeMinHour(int seconds) => Days(seconds / Day) + Hours(seconds % Day / Hour);

    /// <summary>Converts seconds to minutes, rounded up.</summary>
    public static int GetCDNumberByTime(int seconds) => (seconds + Minute - 1) / Minute;

    public static DateTime ConvertDateTime(long unixSeconds) =>
        DateTimeOffset.FromUnixTimeSeconds(Math.Clamp(unixSeconds, 0, MaxUnixSeconds)).LocalDateTime;

    /// <summary>Converts a local time to Unix seconds.</summary>
    public static long ConvertDataTimeToTimeStamp(DateTime time) => (long)ToUnix(time);

    /// <summary>Converts a local time to Unix milliseconds.</summary>
    public static long ConvertDateTimeToUnixTime(DateTime time) => (long)(ToUnix(time) * 1000);

    /// <summary>
    /// Returns the current local time, in seconds since the start of 1970. This isn't Unix time, which uses UTC instead of local time.
    /// </summary>
    public static double GetTimestamp() => (Timer.Now - DateTime.UnixEpoch).TotalSeconds;

    /// <summary>Formats a Unix time as the local time of day.</summary>
    public static string GetTime(long unixSeconds) =>
        ConvertDateTime(unixSeconds).ToString("HH:mm:ss", CultureInfo.InvariantCulture);

    /// <summary>Returns the seconds until a Unix time. Negative if it has passed.</summary>
    public static long GetLeftTime(long end) => (long)(end - ToUnix(Timer.Now));

    /// <summary>Returns the seconds until a Unix time, rounded down.</summary>
    public static int GetSecondByTimestamp(int unixSeconds) => (int)Math.Floor(unixSeconds - ToUnix(Timer.Now));

    /// <summary>Returns the Unix time at which the given hour of the day next begins.</summary>
    public static long NextStartOf(int hour) => ConvertDataTimeToTimeStamp(Timer.Now.AddHours(-hour).Date.AddDays(1).AddHours(hour));

    /// <summary>Formats the time that is left in a period of several days.</summary>
    /// <param name="unixSeconds">Unix time at which the period begins.</param>
    /// <param name="days">Length of the period in days.</param>
    public static string GetRemainTimeDay(int unixSeconds, int days) => ConvertTimeMinMinute(GetSecondByTimestamp(unixSeconds) + days * Day);

    /// <summary>Formats the time left until the next game week begins: on Monday at <see cref="DayStart"/>.</summary>
    public static string GetRemainTimeNextWeek()
    {
        var monday = MondayOf(Timer.Now.AddHours(-DayStart));
        return ConvertTimeMinMinute((int)Math.Floor(-Timer.Since(monday.AddDays(7).AddHours(DayStart)).TotalSeconds));
    }

    /// <summary>Despite its name, returns true while the weekly card is still valid.</summary>
    public static bool IsWeekCardExpired(uint expiry) => UnixNow < expiry;

    /// <summary>Uses the device's clock, not the server's time.</summary>
    public static bool IsToday(DateTime time) => time.Date == DateTime.Today;

    /// <summary>Returns whether both times are on the same game day. Game days begin at <see cref="DayStart"/>.</summary>
    public static bool IsSameDayByFiveAfter(DateTime time1, DateTime time2) => GameDay(time1) == GameDay(time2);

    /// <summary>Returns midnight of the Monday in the same week.</summary>
    public static DateTime MondayOf(DateTime day) => day.Date.AddDays(-((int)day.DayOfWeek + 6) % 7);

    public static bool IsTodayFiveAfter(DateTime time) => IsSameDayByFiveAfter(time, Timer.Now);

    /// <summary>
    /// Returns the number of the game day to which a time belongs. All times on the same game day have the same number. Game days begin at <see
    /// cref="DayStart"/>, not at midnight.
    /// </summary>
    private static long GameDay(DateTime time) => (time.Ticks + (24 - DayStart) * TimeSpan.TicksPerHour) / TimeSpan.TicksPerDay;

    private static double ToUnix(DateTime time) => (time.ToUniversalTime() - DateTime.UnixEpoch).TotalSeconds;

    private static string TwoDigits(int number) => number.ToString("00", CultureInfo.InvariantCulture);

    private static string Days(int count) => WithUnit(count, "LOC_UTIL_DAY");

    private static string Hours(int count) => WithUnit(count, "LOC_UI_COMMON_HOUR");

    private static string Minutes(int count) => WithUnit(count, "LOC_UI_COMMON_MINUTE");

    private static string Seconds(int count) => WithUnit(count, "LOC_UI_COMMON_SECOND");

    private static string WithUnit(int count, string unit) => count > 0 ? $"{count}{_T(unit)}" : "";
}
