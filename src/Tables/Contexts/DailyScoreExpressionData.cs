namespace Hufu.Tables;

/// <summary>
/// Provides the values for formulas that calculate how much an action adds to a player's daily score. <see cref="num"/> is the amount that the player
/// has done, for example the number of forged weapons.
/// </summary>
public sealed class DailyScoreExpressionData : ExpressionBase
{
    public int num { get; set; }
}
