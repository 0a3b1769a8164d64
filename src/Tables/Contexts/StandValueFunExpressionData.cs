namespace Hufu.Tables;

/// <summary>What a hero's attribute is worth at a post of the barracks.</summary>
public sealed class StandValueFunExpressionData : ExpressionBase
{
    public float Value { get; set; }
}
