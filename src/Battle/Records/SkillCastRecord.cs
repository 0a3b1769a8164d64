namespace Hufu.Battle;

/// <summary>How often one hero has cast one of his skills.</summary>
public readonly record struct SkillCastRecord(HeroSkill Skill, int Count);
