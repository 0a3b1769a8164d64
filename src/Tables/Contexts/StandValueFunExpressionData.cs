namespace Hufu.Tables;

/// <summary>Input of the formula that calculates the bonus of a building. The bonus depends on the hero who is in charge of the building.</summary>
public sealed class StandValueFunExpressionData : ExpressionBase
{
    /// <summary>An attribute of the hero who is in charge of the building, for example their strength.</summary>
    public float Value { get; set; }
}
