namespace Hufu.Battle;

/// <summary>
/// Heals a fighter or a whole legion. Some skills give each fighter a fraction of their maximum health. Other skills give a fixed amount of health,
/// which the fighters of a legion share equally.
/// </summary>
internal sealed class ActionHeal(Fight fight, HeroSkillActionData data) : ActionWithValue(fight, data)
{
    protected override bool TakesFighters => true;

    protected override void Apply(HeroSkill skill, ISkillTarget target, float value)
    {
        var heal = value * (1 + skill.Owner.Legion.GetFactor(SkillBuffPropertyType.HERO_HEAL_CAST))
            * (1 + target.Legion.GetFactor(SkillBuffPropertyType.HEAL_ACCEPT));
        if (target is not LegionControllerBase { Soldiers: var fighters })
        {
            Heal(target.Fighter, sharers: 1);
            return;
        }

        foreach (var fighter in fighters)
            Heal(fighter, fighters.Count);

        void Heal(SoldierControllerBase fighter, int sharers) =>
            fighter.HealMe(Data.Type == SkillActionType.HEAL_PERCENT ? heal * fighter.MaxHp : heal / sharers, skill.Owner);
    }
}
