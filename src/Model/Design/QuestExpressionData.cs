using Hufu.Tables;

namespace Hufu.Game.Design;

/// <summary>What a hero achieves in a quest of city construction.</summary>
public sealed class QuestExpressionData : ExpressionBase
{
    private IHeroAttributes? owner;

    /// <summary>The hero who is sent; set before the first evaluation.</summary>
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
