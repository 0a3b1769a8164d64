namespace Hufu.Tables;

/// <summary>Formula context for the size of a resource point, and for the amount that a team of soldiers carries away.</summary>
public sealed class ResourceNumberExpressionData : ExpressionBase
{
    public int Level { get; set; }

    public int Soldier { get; set; }
}
