using Hufu.Tables;

namespace Hufu.Game.Design;

/// <summary>
/// The variables in the formulas for teaching a skill: how much experience the hero gains, and the chance that this experience is multiplied.
/// </summary>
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
