using static Hufu.Battle.GameBattleConfig;
using static Hufu.Tables.SkillBuffPropertyType;

namespace Hufu.Battle;

/// <content>Damage and healing, and everything they trigger.</content>
public partial class SoldierControllerBase
{
    private const float HitEffectChance = 0.5f;
    private const float HitEffectHeight = 4;
    private const float CommonArrowHit = 0.9f;
    private const int Percent = 100;

    private float baseMaxHp;

    public float Hp { get; private set; }

    public float MaxHp { get; private set; }

    public float NormalAttack { get; private set; }

    /// <summary>
    /// Returns the damage that this fighter's normal attack does to an enemy. If this fighter is a hero, the enemy's resistance against heroes
    /// applies, otherwise its resistance against soldiers.
    /// </summary>
    internal float CalculateTotalDamage(SoldierControllerBase enemy, out bool isCritical)
    {
        var own = Legion;
        var other = enemy.Legion;
        var factor = own.GetAttackFactor(IsHero, isTactics: false)
            * Fight.DamageFactors.GetDamageFactor(own.SoldiersOfLegion, other.SoldiersOfLegion)
            * other.GetResistFactor(IsHero, isTactics: false)
            * own.GetAttackCorrectFactor(other.SoldiersOfLegion)
            * other.GetResistCorrectFactor(own.SoldiersOfLegion);
        var critical = GetCriticalDamage(isTactics: false);
        isCritical = critical > 1;
        return critical * (NormalAttack * factor);
    }

    /// <summary>
    /// Decides at random whether a hit is critical, and returns its damage multiplier: 1 if it isn't critical. Only heroes can land critical hits.
    /// </summary>
    internal float GetCriticalDamage(bool isTactics)
    {
        if (HeroData is not { } hero)
            return 1;
        var row = Tuning.Hero;
        var rate = (isTactics ? row.TacticsCriticalRate : row.CriticalRate) + (int)(hero.Luck * CRITICAL_RATE_LUCK_RATIO);
        if (Fight.Random.Range(0, Percent) >= rate)
            return 1;
        return isTactics
            ? row.TacticsCriticalDamage + CRITICAL_DAMAGE_WISDOM_RATIO * hero.Wisdom
            : row.CriticalDamage + CRITICAL_DAMAGE_STRENGTH_RATIO * hero.Strength;
    }

    internal void DoDamageToMe(in Blow blow)
    {
        if (Legion.IgnoreDamage || !IsAlive)
            return;
        var damage = Math.Max(0, blow.Damage);
        var attacker = blow.Attacker;
        Fight.Listener.Damaged(this, damage, attacker, blow.IsCritical, blow.Source);
        if (attacker is { IsHero: true } && attacker.Legion.GetFactor(HERO_LIFE_STEAL) is > 0 and var steal)
            attacker.HealMe(steal * Math.Min(damage, Hp), attacker);
        if (IsHero && !blow.IsReflected && Legion.GetFactor(HERO_DAMAGE_REBOUND) is > 0 and var rebound)
            attacker?.DoDamageToMe(new Blow(rebound * damage, this) { IsReflected = true });
        if (blow.CanApportion && IsHero && Hp < DAMAGE_APPORTION_START_RATIO * MaxHp)
            damage = ApportionDamageToSoldiers(damage, attacker, blow.Throws);

        // Reflected damage may have killed the fighter already.
        if (!IsAlive)
            return;
        var before = Hp;
        Hp = Math.Max(before - damage, 0);
        Fight.Statistics.Damage(attacker, before - Hp);
        PlayHitSound(attacker);
        Fight.Skills.Triggers.TriggerDamage(this, attacker, before, blow.Source);
        PlayHitEffect(blow);
        if (IsAlive)
            Survive(damage, attacker);
        else
            BeKilled(attacker, blow.Throws);
    }

    internal void HealMe(float heal, SoldierControllerBase? healer)
    {
        if (!IsAlive || !(heal > 0))
            return;
        Fight.Listener.Healed(this, heal);
        var before = Hp;
        Hp = Math.Min(MaxHp, Hp + heal);
        Fight.Statistics.Heal(healer, Hp - before);
    }

    /// <summary>Sets the maximum health to a multiple of its initial value. If it grows, the current health grows by the same amount.</summary>
    internal void ScaleMaxHp(float scale)
    {
        var before = MaxHp;
        MaxHp = baseMaxHp * scale;
        Hp = Math.Min(MaxHp, Hp + Math.Max(0, MaxHp - before));
    }

    /// <summary>Passes part of the damage to the nearest soldier if there is one nearby. Returns the damage that remains for the hero.</summary>
    private float ApportionDamageToSoldiers(float damage, SoldierControllerBase? attacker, bool throws)
    {
        SoldierControllerBase? nearest = null;
        var least = float.MaxValue;
        foreach (var soldier in Legion.Soldiers)
        {
            if (soldier != this && Position.SqrTo(soldier.Position) is var distance && distance < least)
            {
                nearest = soldier;
                least = distance;
            }
        }

        if (nearest == null || least > BattleMath.Sqr(MAX_DAMAGE_APPORTION_RANGE))
            return damage;
        nearest.DoDamageToMe(new Blow(DAMAGE_APPORTION_RATIO * damage, attacker) { Throws = throws });
        return (1 - DAMAGE_APPORTION_RATIO) * damage;
    }

    private void Survive(float damage, SoldierControllerBase? attacker)
    {
        if (attacker is { Legion.Kind.IsRanged: false } && attacker.Legion.Camp != Legion.Camp)
            lastAttacker = attacker;
        if (!IsHero)
            return;
        HealMe(damage * Legion.GetFactor(HERO_LIFE_BACK), this);
        Ap += damage * DAMAGE_AP_REWARD_RATE;
    }

    private void BeKilled(SoldierControllerBase? attacker, bool throws)
    {
        Die(attacker?.Position ?? Vector3.Zero, throws);
        PlayDeadSound(attacker);
        Fight.Skills.Triggers.TriggerDead(this, attacker);
        if (attacker != null)
        {
            var reward = SoldierApRewardTable.Instance.findByType(Legion.SoldiersOfLegion);
            attacker.Legion.Hero.Ap += (attacker.IsHero ? reward?.HeroReward : reward?.SoldierReward) ?? 0;
            if (!Legion.IsAlive && Fight.Skills.KillReward is { } buff)
                attacker.Legion.AddBuff(buff);
        }

        Fight.Listener.Died(this, attacker);
    }

    private void PlayHitEffect(in Blow blow)
    {
        var effect = blow.Effect;
        if (string.IsNullOrEmpty(effect))
            effect = Fight.LooksRandom.Value < HitEffectChance ? blow.Attacker?.Legion.Kind.HitEffect ?? LegionKind.LightHit : null;
        if (effect != null)
            Fight.Listener.PlayEffect(effect, Position + Vector3.UnitY * HitEffectHeight, blow.Attacker?.Forward ?? Forward, isSpare: true);
    }

    private void PlayHitSound(SoldierControllerBase? attacker)
    {
        if (attacker == null || (attacker.IsHero && Fight.Listener.PlayHeroHitSound(attacker, this)))
            return;
        if (attacker.Legion.Kind.IsRanged)
            Fight.Listener.PlaySoldierSound(Fight.LooksRandom.Value < CommonArrowHit ? "arrow_hit_1" : "arrow_hit_2", this);
        else if (attacker is not ({ IsHero: true } or SoldierControllerElephant))
            Fight.Listener.PlaySoldierSound("sword_hit", this);
    }

    /// <summary>
    /// Plays the sound of a dying soldier or elephant. Does nothing for a hero, because the sound of a dying hero is played elsewhere.
    /// </summary>
    private void PlayDeadSound(SoldierControllerBase? attacker)
    {
        if (!IsHero && (attacker is SoldierControllerElephant || Fight.LooksRandom.Value <= SOLDIER_DIE_SOUND_OPPORTUNITY))
            Fight.Listener.PlaySoldierSound(this is SoldierControllerElephant ? "elephant_die" : "soldier_die", this);
    }
}
