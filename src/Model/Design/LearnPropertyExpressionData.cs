namespace Hufu.Game.Design;

/// <summary>The variables in the formula for how much a hero gains when an attribute is taught.</summary>
public sealed class LearnPropertyExpressionData : LearnSkillExpressionData
{
    /// <summary>The student's current value of the taught attribute.</summary>
    public int Property { get; set; }
}
