namespace Hufu.Tables;

/// <summary>Provides the values for formulas that calculate the delay of an event on the road.</summary>
public sealed class AdvantureEventExpressionData : ExpressionBase
{
    public int Random(int min, int max) => DrawRandom(min, max);
}
