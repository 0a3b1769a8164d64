using Hufu.Tables;

namespace Hufu.Game.Design;

/// <summary>
/// Provides a hero's attributes to a formula. The formula calculates how much the hero achieves in a quest, for example when working on a city's
/// fields.
/// </summary>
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
