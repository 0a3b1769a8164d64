using Hufu.Tables;

namespace Hufu.Game.Design;

/// <summary>The variables in the formula for a hero's result in a city construction quest.</summary>
public sealed class QuestExpressionData : ExpressionBase
{
    private IHeroAttributes? owner;

    /// <summary>The hero who works on the quest. Must be set before the formula is evaluated.</summary>
    public IHeroAttributes Owner
    {
        set => owner = value;
    }

    public float Strength => owner!.Strength;

    public float Leadership => owner!.Leadership;

    public float Wisdom => owner!.Wisdom;

    public float Charm => owner!.Charm;

    public float Luck => owner!.Luck;
}
