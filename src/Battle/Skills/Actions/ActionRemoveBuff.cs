namespace Hufu.Battle;

/// <summary>
/// Removes all buffs with a certain <see cref="HeroSkillBuff.EffectClass"/> from a legion. The action's table row contains this class.
/// </summary>
internal sealed class ActionRemoveBuff(Fight fight, HeroSkillActionData data) : ActionWithValue(fight, data)
{
    protected override void Apply(HeroSkill skill, ISkillTarget target, float value) => target.Legion.RemoveBuffByEffectClass(Data.BuffRemoveEffectClass);
}
