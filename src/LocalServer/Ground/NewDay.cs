namespace Hufu.LocalServer.Ground;

/// <summary>
/// News about the realm and about each ruler: the day has turned. The realm hears of every day. A ruler who was away hears it once,
/// before anything else happens to him.
/// </summary>
/// <param name="Days">How many days have turned since the last time.</param>
/// <param name="IsNewWeek">A Monday was among them.</param>
/// <param name="IsNewMonth">The first of a month was among them.</param>
internal readonly record struct NewDay(int Days, bool IsNewWeek, bool IsNewMonth)
{
    private const int MostPaidDays = 7;

    /// <summary>Who was away finds a letter of pay for each day. A long pause counts as a week.</summary>
    public int PaidDays => Math.Min(Days, MostPaidDays);
}
