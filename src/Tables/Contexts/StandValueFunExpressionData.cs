namespace Hufu.Tables;

/// <summary>Provides the values for formulas that calculate what a hero's attribute achieves at a post of the barracks.</summary>
public sealed class StandValueFunExpressionData : ExpressionBase
{
    public float Value { get; set; }
}
