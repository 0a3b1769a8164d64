namespace Hufu.Tables;

/// <summary>Formula context for the base award of an adventure.</summary>
public sealed class AdvantureExpressionData : ExpressionBase
{
    public int Level { get; set; }
}
