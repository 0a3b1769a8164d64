using Hufu.Tables;

namespace Hufu.Game.Design;

/// <summary>The variables in the formula that calculates how much a hero learns when another hero teaches them a skill.</summary>
public class LearnSkillExpressionData : ExpressionBase
{
    /// <summary>The hero who is taught. Must be set before the formula is evaluated.</summary>
    public IHeroAttributes? Student { get; set; }

    public int Strength => Student!.Strength;

    public int Leadership => Student!.Leadership;

    public int Wisdom => Student!.Wisdom;

    public int Charm => Student!.Charm;

    public int Luck => Student!.Luck;
}
