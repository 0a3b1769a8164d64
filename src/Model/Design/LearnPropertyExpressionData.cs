namespace Hufu.Game.Design;

/// <summary>
/// The variables in the formulas for a lesson that raises one of a hero's attributes. One formula calculates the experience that the hero gains. The
/// other calculates a bonus to the chance that this experience is multiplied.
/// </summary>
public sealed class LearnPropertyExpressionData : LearnSkillExpressionData
{
    /// <summary>The student's current value of the taught attribute.</summary>
    public int Property { get; set; }
}
