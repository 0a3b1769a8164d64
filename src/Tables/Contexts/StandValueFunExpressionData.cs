namespace Hufu.Tables;

/// <summary>The input of the formulas that calculate a building's bonus: an attribute of the hero who is in charge of the building.</summary>
public sealed class StandValueFunExpressionData : ExpressionBase
{
    public float Value { get; set; }
}
