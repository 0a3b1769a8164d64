namespace Hufu.LocalServer.Ground;

/// <summary>
/// Event reported when a new day begins, for the realm and for each ruler. The realm gets it every day. A ruler who was offline gets it only once,
/// before any other event.
/// </summary>
/// <param name="Days">Number of days that have begun since the last time.</param>
/// <param name="IsNewWeek">Whether one of them was a Monday.</param>
/// <param name="IsNewMonth">Whether one of them was the first of a month.</param>
internal readonly record struct NewDay(int Days, bool IsNewWeek, bool IsNewMonth)
{
    private const int MostPaidDays = 7;

    /// <summary>Number of daily payments that a ruler gets for these days. Limited to a week after a long absence.</summary>
    public int PaidDays => Math.Min(Days, MostPaidDays);
}
