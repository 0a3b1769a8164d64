namespace Hufu.Game.State;

/// <summary>The condition under which a hero unlocks or improves a skill.</summary>
/// <param name="Parameter">What the hero needs: a level, a number of stars, or a number of promotions. The unlock type tells which. For promotions,
/// the number also contains the hero's stars: 32 means three stars and two promotions.</param>
/// <param name="UnlockCondition">The condition as a text for players.</param>
public sealed record SkillUnlockCondition(SkillUnlockType UnlockType, int Parameter, int SkillId, int SkillLevel, string UnlockCondition);
