namespace Hufu.Tables;

/// <summary>
/// The variables in the formulas for resource points: the player's level, and the number of soldiers in a team. For example, <c>x.Soldier*2.25</c>
/// calculates how much the team can carry away.
/// </summary>
public sealed class ResourceNumberExpressionData : ExpressionBase
{
    public int Level { get; set; }

    public int Soldier { get; set; }
}
