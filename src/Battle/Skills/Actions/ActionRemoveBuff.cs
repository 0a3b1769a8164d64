namespace Hufu.Battle;

/// <summary>Removes all buffs of an effect class from legions.</summary>
internal sealed class ActionRemoveBuff(Fight fight, HeroSkillActionData data) : ActionWithValue(fight, data)
{
    protected override void Apply(HeroSkill skill, ISkillTarget target, float value) => target.Legion.RemoveBuffByEffectClass(Data.BuffRemoveEffectClass);
}
