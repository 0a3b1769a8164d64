namespace Hufu.Tables;

/// <summary>Provides a random number for the formulas in the Delay column of the adventure table.</summary>
public sealed class AdvantureEventExpressionData : ExpressionBase
{
    public int Random(int min, int max) => DrawRandom(min, max);
}
