namespace Hufu.Game.Design;

/// <summary>
/// The variables in the formulas for teaching an attribute: how much experience the hero gains, and the chance that this experience is multiplied.
/// </summary>
public sealed class LearnPropertyExpressionData : LearnSkillExpressionData
{
    /// <summary>The student's current value of the taught attribute.</summary>
    public int Property { get; set; }
}
