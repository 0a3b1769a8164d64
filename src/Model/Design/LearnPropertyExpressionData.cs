namespace Hufu.Game.Design;

/// <summary>
/// Provides the hero's attributes to the formulas for teaching an attribute. These formulas calculate how much experience the hero gains, and the
/// additional chance that this experience is multiplied.
/// </summary>
public sealed class LearnPropertyExpressionData : LearnSkillExpressionData
{
    /// <summary>The student's current value of the taught attribute.</summary>
    public int Property { get; set; }
}
