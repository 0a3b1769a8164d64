using Hufu.Tables;

namespace Hufu.Game.Design;

/// <summary>What the highest level of the player's heroes depends on.</summary>
public sealed class HeroLevelExpressionData : ExpressionBase
{
    public int Level => DesignFacts.PlayerLevel();

    public int Rank => DesignFacts.PlayerRank();

    public int Random(int min, int max) => DrawRandom(min, max);
}
