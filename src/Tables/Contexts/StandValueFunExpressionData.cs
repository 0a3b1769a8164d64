namespace Hufu.Tables;

/// <summary>The input of the formulas for building bonuses: an attribute of the hero who is in charge of the building.</summary>
public sealed class StandValueFunExpressionData : ExpressionBase
{
    public float Value { get; set; }
}
