namespace Hufu.Game.Design;

/// <summary>What a hero gains from a lesson in an attribute.</summary>
public sealed class LearnPropertyExpressionData : LearnSkillExpressionData
{
    /// <summary>The student's present value of the attribute that is taught.</summary>
    public int Property { get; set; }
}
