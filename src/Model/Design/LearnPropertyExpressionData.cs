namespace Hufu.Game.Design;

/// <summary>
/// The variables in two formulas for a lesson that raises one of a hero's attributes. The first formula calculates the experience that the hero
/// gains. The second calculates how much is added to the chance, in percent, that the hero gains several times this experience.
/// </summary>
public sealed class LearnPropertyExpressionData : LearnSkillExpressionData
{
    /// <summary>The student's current value of the taught attribute.</summary>
    public int Property { get; set; }
}
