namespace Hufu.Tables;

/// <summary>Formula context for the score that a number of daily actions earns.</summary>
public sealed class DailyScoreExpressionData : ExpressionBase
{
    public int num { get; set; }
}
