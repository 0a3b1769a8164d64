namespace Hufu.Tables;

/// <summary>
/// Provides the values for formulas that calculate the size of a resource point, and the amount that a team of soldiers carries away.
/// </summary>
public sealed class ResourceNumberExpressionData : ExpressionBase
{
    public int Level { get; set; }

    public int Soldier { get; set; }
}
