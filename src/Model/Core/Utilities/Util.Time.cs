using System.Globalization;
using System.Text;

namespace Hufu.Game.Core;

/// <content>
/// Countdowns, durations and days. Unix times become local times by the rules of this device's time zone. A day of the game
/// begins at five in the morning.
/// </content>
public static partial class Util
{
    private const int Minute = 60;
    private const int Hour = 60 * Minute;
    private const int Day = 24 * Hour;

    /// <summary>The end of the year 9998: no calendar of a machine reaches much further.</summary>
    private const long LastMoment = 253_370_764_799;

    /// <summary>The hour at which a new day of the game begins.</summary>
    public const int DayStart = 5;

    /// <summary>The server's time in Unix seconds.</summary>
    public static long UnixNow => (long)ToUnix(Timer.Now);

    /// <summary>A countdown like '01:02:03:04'. Days stand only where there are any, minutes always.</summary>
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

    /// <summary>Hours, minutes and seconds with their units; what is 0 is left out.</summary>
    public static string ConvertSecondToString(int seconds) =>
        (Hours(seconds / Hour) + Minutes(seconds % Hour / Minute) + Seconds(seconds % Minute)).TrimEnd();

    /// <summary>The largest unit alone.</summary>
    public static string ConvertToBigTime(int seconds) => seconds switch
    {
        >= Day => Days(seconds / Day),
        >= Hour => Hours(seconds / Hour),
        >= Minute => Minutes(seconds / Minute),
        _ => Seconds(seconds),
    };

    /// <summary>Days, hours and minutes.</summary>
    public static string ConvertTimeMinMinute(int seconds) => ConvertTimeMinHour(seconds) + Minutes(seconds % Hour / Minute);

    /// <summary>Days and hours.</summary>
    public static string ConvertTimeMinHour(int seconds) => Days(seconds / Day) + Hours(seconds % Day / Hour);

    /// <summary>Whole minutes, rounded up.</summary>
    public static int GetCDNumberByTime(int seconds) => (seconds + Minute - 1) / Minute;

    public static DateTime ConvertDateTime(long unixSeconds) => DateTimeOffset.FromUnixTimeSeconds(Math.Clamp(unixSeconds, 0, LastMoment)).LocalDateTime;

    /// <summary>Unix seconds of a local time.</summary>
    public static long ConvertDataTimeToTimeStamp(DateTime time) => (long)ToUnix(time);

    /// <summary>Milliseconds, not seconds, of a local time.</summary>
    public static long ConvertDateTimeToUnixTime(DateTime time) => (long)(ToUnix(time) * 1000);

    /// <summary>Seconds of the local clock since 1970, as if the clock showed UTC.</summary>
    public static double GetTimestamp() => (Timer.Now - DateTime.UnixEpoch).TotalSeconds;

    /// <summary>The local time of day.</summary>
    public static string GetTime(long unixSeconds) =>
        ConvertDateTime(unixSeconds).ToString("HH:mm:ss", CultureInfo.InvariantCulture);

    /// <summary>Seconds until the end; negative once it has passed.</summary>
    public static long GetLeftTime(int end) => (long)(end - ToUnix(Timer.Now));

    /// <summary>Seconds until that time, rounded down.</summary>
    public static int GetSecondByTimestamp(int unixSeconds) => (int)Math.Floor(unixSeconds - ToUnix(Timer.Now));

    /// <summary>How long until some days after that time.</summary>
    public static string GetRemainTimeDay(int unixSeconds, int days) => ConvertTimeMinMinute(GetSecondByTimestamp(unixSeconds) + days * Day);

    /// <summary>How long until what is weekly begins anew.</summary>
    public static string GetRemainTimeNextWeek()
    {
        var now = Timer.Now;
        var monday = MondayOf(now.AddHours(-DayStart));
        return ConvertTimeMinMinute((int)Math.Floor((monday.AddDays(7).AddHours(DayStart) - now).TotalSeconds));
    }

    /// <summary>True as long as the card still runs.</summary>
    public static bool IsWeekCardExpired(uint expiry) => UnixNow < expiry;

    /// <summary>By the device's own clock.</summary>
    public static bool IsToday(DateTime time) => time.Date == DateTime.Today;

    /// <summary>Both lie on the same day of the game.</summary>
    public static bool IsSameDayByFiveAfter(DateTime time1, DateTime time2) => GameDay(time1) == GameDay(time2);

    /// <summary>The midnight with which the week of a day begins.</summary>
    public static DateTime MondayOf(DateTime day) => day.Date.AddDays(-((int)day.DayOfWeek + 6) % 7);

    public static bool IsTodayFiveAfter(DateTime time) => IsSameDayByFiveAfter(time, Timer.Now);

    /// <summary>Counts days that begin at <see cref="DayStart"/>; in ticks, so that the first day of the calendar has one before it.</summary>
    private static long GameDay(DateTime time) => (time.Ticks + (24 - DayStart) * TimeSpan.TicksPerHour) / TimeSpan.TicksPerDay;

    private static double ToUnix(DateTime time) => (time.ToUniversalTime() - DateTime.UnixEpoch).TotalSeconds;

    private static string TwoDigits(int number) => number.ToString("00", CultureInfo.InvariantCulture);

    private static string Days(int count) => WithUnit(count, "LOC_UTIL_DAY");

    private static string Hours(int count) => WithUnit(count, "LOC_UI_COMMON_HOUR");

    private static string Minutes(int count) => WithUnit(count, "LOC_UI_COMMON_MINUTE");

    private static string Seconds(int count) => WithUnit(count, "LOC_UI_COMMON_SECOND");

    private static string WithUnit(int count, string unit) => count > 0 ? $"{count}{_T(unit)}" : "";
}
