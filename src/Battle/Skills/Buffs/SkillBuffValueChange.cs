/*
 * Applies Value on begin and again whenever the interval has elapsed. Morale and action points
 * change once per tick for the legion or its hero, whereas health changes go through Change for
 * each affected fighter. There the sign decides between damage and healing.
 */
using static Hufu.Tables.SkillBuffType;

namespace Hufu.Battle;

/// <summary>Changes health, morale or action points, once at the start and then at regular intervals.</summary>
internal sealed class SkillBuffValueChange : HeroSkillBuff
{
    private float actionTimer;

    protected override void OnBegin(LegionControllerBase legion)
    {
        actionTimer = Data.Interval;
        Tick(legion);
    }

    protected override bool OnUpdate(LegionControllerBase legion)
    {
        if ((actionTimer -= Fight.StepSeconds) > 0)
            return true;
        // Adding the interval instead of resetting the timer carries the overshoot over: with an
        // interval of 1, a timer at -0.2 continues at 0.8, so ticks don't drift.
        actionTimer += Data.Interval;
        PlayAppearEffect(legion);
        Tick(legion);
        return true;
    }

    private void Tick(LegionControllerBase legion)
    {
        if (Data.Type == MORALE)
        {
            legion.Morale += Value;
        }
        else if (Data.Type == AP)
        {
            legion.Hero.Ap += Value;
        }
        else
        {
            // Types that name neither soldiers nor the hero leave both flags false, so the whole
            // legion is affected.
            var sparesHero = Data.Type is SOLDIER_HP or SOLDIER_HP_PERCENT or SOLDIER_DAMAGE or SOLDIER_TACTICS_DAMAGE;
            var sparesSoldiers = Data.Type is HERO_HP or HERO_HP_PERCENT or HERO_DAMAGE or HERO_TACTICS_DAMAGE;
            for (var i = 0; i < legion.Soldiers.Count; i++)
            {
                if (!(legion.Soldiers[i].IsHero ? sparesHero : sparesSoldiers))
                    Change(legion.Soldiers[i]);
            }
        }
    }

    private void Change(SoldierControllerBase fighter)
    {
        // Damage types ignore negative values, so they can't heal. The test for tactics damage
        // depends on the order of the enum members.
        var change = Data.Type switch
        {
            LEGION_HP or HERO_HP or SOLDIER_HP => Value,
            LEGION_HP_PERCENT or HERO_HP_PERCENT or SOLDIER_HP_PERCENT => Value * fighter.MaxHp,
            _ => -Math.Max(0, Value) * fighter.Legion.GetResistFactor(fighter.IsHero, isTactics: Data.Type >= LEGION_TACTICS_DAMAGE),
        };
        if (change < 0)
            fighter.DoDamageToMe(new Blow(-change, Source, DamageSource.BUFF));
        else
            fighter.HealMe(change * (1 + HealCastFactor) * (1 + fighter.Legion.GetFactor(SkillBuffPropertyType.HEAL_ACCEPT)), Source);
    }
}
