using Hufu.Tables;

namespace Hufu.Game.Design;

/// <summary>The variables in the formula for the maximum level of the player's heroes.</summary>
public sealed class HeroLevelExpressionData : ExpressionBase
{
    public int Level => Player.PlayerLevel;

    public int Rank => Player.RankId;

    public int Random(int min, int max) => DrawRandom(min, max);
}
