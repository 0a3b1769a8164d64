namespace Hufu.Tables;

/// <summary>Provides the value for formulas that calculate the bonus of a building.</summary>
public sealed class StandValueFunExpressionData : ExpressionBase
{
    /// <summary>An attribute of the hero who is in charge of the building, for example their strength.</summary>
    public float Value { get; set; }
}
