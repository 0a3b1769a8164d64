namespace Hufu.LocalServer.Ground;

/// <summary>
/// Event reported when a new day begins: once for the whole realm, and once for each player. Players who are offline can get the event later, at the
/// latest when they log in. A single event can then stand for several days.
/// </summary>
/// <param name="Days">Number of days that have begun since the last event.</param>
/// <param name="IsNewWeek">Whether one of these days was a Monday.</param>
/// <param name="IsNewMonth">Whether a new month has begun.</param>
internal readonly record struct NewDay(int Days, bool IsNewWeek, bool IsNewMonth)
{
    private const int MostPaidDays = 7;

    /// <summary>Number of days for which the player gets daily payments, such as a salary. This is at most one week.</summary>
    public int PaidDays => Math.Min(Days, MostPaidDays);
}
