namespace Hufu.Game.State;

/// <summary>When a hero card gives a skill.</summary>
/// <param name="Parameter">The star or the level; for promotions ten times the star and the promotion level.</param>
/// <param name="UnlockCondition">The condition as players read it.</param>
public sealed record SkillUnlockCondition(SkillUnlockType UnlockType, int Parameter, int SkillId, int SkillLevel, string UnlockCondition);
