namespace Hufu.Tables;

/// <summary>The size of a resource point and what a team of soldiers carries away.</summary>
public sealed class ResourceNumberExpressionData : ExpressionBase
{
    public int Level { get; set; }

    public int Soldier { get; set; }
}
