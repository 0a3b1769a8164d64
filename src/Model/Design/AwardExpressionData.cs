using Hufu.Tables;

namespace Hufu.Game.Design;

/// <summary>Variables for the formulas that calculate an award, such as its gold and experience.</summary>
public sealed class AwardExpressionData : ExpressionBase
{
    /// <summary>The player's level; 0 before the player has entered the game.</summary>
    public int Level => Player?.PlayerLevel ?? 0;

    public int Rate => 1;

    public int Times => 1;

    /// <summary>The round of the gauntlet (a series of battles) for which the award is calculated.</summary>
    public int Round { get; set; } = 1;

    public int Random(int min, int max) => DrawRandom(min, max);
}
