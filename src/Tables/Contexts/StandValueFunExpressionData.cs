namespace Hufu.Tables;

/// <summary>Formula context for the effect of a hero's attribute at a post of the barracks.</summary>
public sealed class StandValueFunExpressionData : ExpressionBase
{
    public float Value { get; set; }
}
