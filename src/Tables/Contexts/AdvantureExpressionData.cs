namespace Hufu.Tables;

/// <summary>The base award of an adventure.</summary>
public sealed class AdvantureExpressionData : ExpressionBase
{
    public int Level { get; set; }
}
