namespace Hufu.Game.State;

/// <summary>The condition for unlocking a skill of a hero card.</summary>
/// <param name="Parameter">The required star grade or level. If a promotion level is required, the star grade comes first: 32 means star grade 3 and
/// promotion level 2.</param>
/// <param name="UnlockCondition">Description of the condition for players.</param>
public sealed record SkillUnlockCondition(SkillUnlockType UnlockType, int Parameter, int SkillId, int SkillLevel, string UnlockCondition);
