namespace Hufu.Tables;

/// <summary>Provides a hero's attribute for formulas that calculate the bonus that a building gets if the hero is in charge of it.</summary>
public sealed class StandValueFunExpressionData : ExpressionBase
{
    public float Value { get; set; }
}
