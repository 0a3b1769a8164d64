namespace Hufu.Tables;

/// <summary>Provides the values for formulas that calculate the score for a number of daily actions.</summary>
public sealed class DailyScoreExpressionData : ExpressionBase
{
    public int num { get; set; }
}
