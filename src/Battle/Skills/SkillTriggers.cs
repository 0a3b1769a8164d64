/*
 * Sorts skill triggers into lists by the kind of event they wait for, and calls a list's triggers
 * in the order of registration when the fight reports that event. `ListOf` makes this choice for
 * both `Register` and `Unregister`, so a trigger's type must be the same at both calls. Handlers
 * must not add to or remove from the list that is being run, because changing a `List` during
 * `foreach` throws an exception.
 */
using static Hufu.Tables.SkillTriggerType;

namespace Hufu.Battle;

/// <summary>Passes the events of a fight to the skill triggers. Each event only reaches triggers of a matching type.</summary>
internal sealed class SkillTriggers
{
    private readonly List<HeroSkillTrigger> onAttend = [];
    private readonly List<HeroSkillTrigger> onDead = [];
    private readonly List<HeroSkillTrigger> onDamage = [];
    private readonly List<HeroSkillTrigger> onSkill = [];
    private readonly List<HeroSkillTrigger> onBuffAdd = [];
    private readonly List<HeroSkillTrigger> onBuffRemove = [];

    public void Register(HeroSkillTrigger trigger) => ListOf(trigger.Type)?.Add(trigger);

    /// <summary>
    /// Removes one entry at most, so a trigger that was registered twice still runs once per event.
    /// </summary>
    public void Unregister(HeroSkill skill)
    {
        if (skill.Trigger is { } trigger)
            ListOf(trigger.Type)?.Remove(trigger);
    }

    public void TriggerAttend(LegionManager legions)
    {
        foreach (var trigger in onAttend)
            trigger.OnAttends(legions);
    }

    public void TriggerDead(SoldierControllerBase fighter, SoldierControllerBase? attacker)
    {
        if (!fighter.IsHero)
            return;
        // Deaths and kills share this list, so each trigger gets both fighters.
        foreach (var trigger in onDead)
            trigger.OnHeroDead(fighter, attacker);
    }

    public void TriggerDamage(SoldierControllerBase fighter, SoldierControllerBase? attacker, float previousHp, DamageSource source)
    {
        foreach (var trigger in onDamage)
            trigger.OnDamage(fighter, attacker, previousHp, source);
    }

    /// <summary>Triggers the passive skills that react when a hero casts an active skill. Does nothing if the cast skill is passive itself.</summary>
    public void TriggerSkillCast(HeroSkill skill)
    {
        if (skill.IsPassive)
            return;
        foreach (var trigger in onSkill)
            trigger.OnSkillCast(skill.Owner.Legion);
    }

    public void TriggerBuffAdd(LegionControllerBase carrier, int effectClass)
    {
        foreach (var trigger in onBuffAdd)
            trigger.OnBuff(carrier, effectClass);
    }

    public void TriggerBuffRemove(LegionControllerBase carrier, int effectClass)
    {
        // `OnBuff` isn't told whether the buff came or went; only the separate lists keep the two
        // apart.
        foreach (var trigger in onBuffRemove)
            trigger.OnBuff(carrier, effectClass);
    }

    /// <summary>
    /// The ranges compare the enum's numeric values, so a new member numbered between two bounds
    /// joins that list. Types that yield null are silently ignored.
    /// </summary>
    private List<HeroSkillTrigger>? ListOf(SkillTriggerType type) => type switch
    {
        ATTEND or ATTEND_AS_LEADER or ATTEND_AS_NOT_LEADER => onAttend,
        HERO_DEAD or KILL_HERO => onDead,
        HP_LESS_EQUAL or SOLDIER_PERCENT_LESS_EQUAL or HERO_NORMAL_ATTACK => onDamage,
        >= CAST_SKILL and <= SELF_CAST_SKILL => onSkill,
        >= BUFF_ADD and <= ALLY_BUFF_ADD => onBuffAdd,
        >= BUFF_REMOVE and <= ALLY_BUFF_REMOVE => onBuffRemove,
        _ => null,
    };
}
