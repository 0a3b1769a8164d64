using Hufu.Tables;

namespace Hufu.Game.Design;

/// <summary>What a hero gains from a lesson in a skill.</summary>
public class LearnSkillExpressionData : ExpressionBase
{
    /// <summary>The hero who learns; set before the first evaluation.</summary>
    public IHeroAttributes? Student { get; set; }

    public int Strength => Student!.Strength;

    public int Leadership => Student!.Leadership;

    public int Wisdom => Student!.Wisdom;

    public int Charm => Student!.Charm;

    public int Luck => Student!.Luck;
}
