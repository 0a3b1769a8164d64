using Hufu.Tables;

namespace Hufu.Game.Design;

/// <summary>What the highest level of the player's heroes depends on.</summary>
public sealed class HeroLevelExpressionData : ExpressionBase
{
    public int Level => Player.PlayerLevel;

    public int Rank => Player.RankId;

    public int Random(int min, int max) => DrawRandom(min, max);
}
