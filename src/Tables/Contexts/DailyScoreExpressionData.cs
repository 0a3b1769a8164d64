namespace Hufu.Tables;

/// <summary>The score that a number of daily deeds earns.</summary>
public sealed class DailyScoreExpressionData : ExpressionBase
{
    public int num { get; set; }
}
