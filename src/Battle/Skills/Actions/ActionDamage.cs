namespace Hufu.Battle;

/// <summary>Damages the targets. The fighters of a legion share the damage.</summary>
internal sealed class ActionDamage(Fight fight, HeroSkillActionData data) : ActionWithValue(fight, data)
{
    protected override bool TakesFighters => true;

    protected override void Apply(HeroSkill skill, ISkillTarget target, float value)
    {
        if (target is not LegionControllerBase { Soldiers: var fighters })
        {
            Hurt(skill, target.Fighter, value);
            return;
        }

        var share = value / fighters.Count;

        // This loop can miss fighters. When a fighter dies, the last fighter in the list moves to the free place and gets no damage. Don't correct
        // this, because the skills would become stronger. Don't use foreach, because the list can change during the loop.
        for (var i = 0; i < fighters.Count; i++)
            Hurt(skill, fighters[i], share);
    }

    private void Hurt(HeroSkill skill, SoldierControllerBase fighter, float amount)
    {
        var legion = fighter.Legion;
        var isTactics = Data.Type == SkillActionType.TACTICS_DAMAGE;
        var critical = skill.Owner.GetCriticalDamage(isTactics);
        var damage = legion.GetResistFactor(fighter.IsHero, isTactics) * (1 + legion.GetFactor(SkillBuffPropertyType.HERO_SKILL_ATTACK)) * amount * critical;
        fighter.DoDamageToMe(new Blow(damage, skill.Owner, DamageSource.SKILL) { IsCritical = critical > 1, Effect = skill.Data.DamageEffectName });
    }
}
