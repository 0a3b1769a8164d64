namespace Hufu.LocalServer.Heroes;

/// <summary>The torn pages of skill books that a ruler has.</summary>
internal sealed class SkillPages : RulerPart
{
    public Dictionary<uint, uint> BySkill { get; } = [];
}
