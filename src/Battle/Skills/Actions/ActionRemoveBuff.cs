namespace Hufu.Battle;

/// <summary>
/// Removes certain buffs from legions: those with the <see cref="HeroSkillBuff.EffectClass"/> that is given in the action's table row.
/// </summary>
internal sealed class ActionRemoveBuff(Fight fight, HeroSkillActionData data) : ActionWithValue(fight, data)
{
    protected override void Apply(HeroSkill skill, ISkillTarget target, float value) => target.Legion.RemoveBuffByEffectClass(Data.BuffRemoveEffectClass);
}
