namespace Hufu.Tables;

/// <summary>Provides the values for formulas that calculate the base award of an adventure.</summary>
public sealed class AdvantureExpressionData : ExpressionBase
{
    public int Level { get; set; }
}
