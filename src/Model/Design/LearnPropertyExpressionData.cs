namespace Hufu.Game.Design;

/// <summary>The variables in the formulas for teaching an attribute, such as strength.</summary>
public sealed class LearnPropertyExpressionData : LearnSkillExpressionData
{
    /// <summary>The student's current value of the taught attribute.</summary>
    public int Property { get; set; }
}
