namespace Hufu.Game.Design;

/// <summary>The variables in the formula that calculates how much a lesson improves an attribute of a hero.</summary>
public sealed class LearnPropertyExpressionData : LearnSkillExpressionData
{
    /// <summary>The student's current value of the taught attribute.</summary>
    public int Property { get; set; }
}
