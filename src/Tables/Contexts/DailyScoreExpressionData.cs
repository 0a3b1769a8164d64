namespace Hufu.Tables;

/// <summary>
/// Values for formulas that calculate the daily score for an action. <see cref="num"/> is the amount that the player has done, for example the number
/// of forged weapons.
/// </summary>
public sealed class DailyScoreExpressionData : ExpressionBase
{
    public int num { get; set; }
}
