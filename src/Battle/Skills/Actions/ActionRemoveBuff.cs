namespace Hufu.Battle;

/// <summary>Takes all buffs of an effect class off legions.</summary>
internal sealed class ActionRemoveBuff(Fight fight, HeroSkillActionData data) : ActionWithValue(fight, data)
{
    protected override void Apply(HeroSkill skill, ISkillTarget target, float value) => target.Legion.RemoveBuffByEffectClass(Data.BuffRemoveEffectClass);
}
