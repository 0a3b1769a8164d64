namespace Hufu.Battle;

/// <summary>How often a hero has cast a skill.</summary>
public readonly record struct SkillCastRecord(HeroSkill Skill, int Count);
