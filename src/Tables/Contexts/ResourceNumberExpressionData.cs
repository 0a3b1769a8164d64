namespace Hufu.Tables;

/// <summary>
/// The values that formulas for resource points can use. At a resource point, teams gather resources. <c>x.Level</c> is the player's level, and
/// <c>x.Soldier</c> is the number of soldiers in a team. For example, the formula <c>x.Soldier*2.25</c> calculates how much the team can carry away.
/// </summary>
public sealed class ResourceNumberExpressionData : ExpressionBase
{
    public int Level { get; set; }

    public int Soldier { get; set; }
}
