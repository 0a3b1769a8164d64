namespace Hufu.Game.State;

/// <summary>The condition under which a hero unlocks a skill.</summary>
/// <param name="Parameter">The star grade or level that the hero needs. If the hero needs a promotion level, this is the star grade times 10, plus
/// the promotion level. For example, 32 means star grade 3 and promotion level 2.</param>
/// <param name="UnlockCondition">The condition as a text for players.</param>
public sealed record SkillUnlockCondition(SkillUnlockType UnlockType, int Parameter, int SkillId, int SkillLevel, string UnlockCondition);
