using Hufu.Game.State;
using static Hufu.Game.State.FourPropertiesType;

namespace Hufu.Battle;

/// <summary>
/// Values that the formulas of a skill can use. They describe the hero who casts the skill, and the target. Values that only heroes have, such as
/// strength, are 0 if the target isn't a hero.
/// </summary>
public sealed class SkillActionExpressionData : BattleExpressionData
{
    private HeroSkill skill;
    private SoldierControllerBase? target;

    public float Strength => Hero.Strength;

    public float Leadership => Hero.Leadership;

    public float Wisdom => Hero.Wisdom;

    public float Charm => Hero.Charm;

    public float Luck => Hero.Luck;

    public float Attack => Legion.Property(TYPE_ATTACK);

    public float TacticsAttack => Legion.Property(TYPE_TACTICS_ATTACK);

    public float FinalAttack => Legion.GetAttackFactor(isHero: true, isTactics: false) * Attack;

    public float FinalTacticsAttack => Legion.GetAttackFactor(isHero: true, isTactics: true) * TacticsAttack;

    public float HealPower => Legion.Property(TYPE_HEAL_POWER);

    public float Health => skill.Owner.Hp;

    public float HealthPercent => Health / skill.Owner.MaxHp;

    public int HeroLevel => Hero.HeroLevel;

    public int SoldierType => (int)Legion.SoldiersOfLegion;

    public int ForceId => ForceOf(Hero);

    public float TargetStrength => TargetHero?.Strength ?? 0;

    public float TargetLeadership => TargetHero?.Leadership ?? 0;

    public float TargetWisdom => TargetHero?.Wisdom ?? 0;

    public float TargetCharm => TargetHero?.Charm ?? 0;

    public float TargetLuck => TargetHero?.Luck ?? 0;

    public float TargetAttack => AttackOfTarget(TYPE_ATTACK, isTactics: false);

    public float TargetTacticsAttack => AttackOfTarget(TYPE_TACTICS_ATTACK, isTactics: true);

    public float TargetHealth => target?.Hp ?? 0;

    public float TargetHealthPercent => target?.Hp / target?.MaxHp ?? 0;

    public int TargetHeroLevel => TargetHero?.HeroLevel ?? 0;

    public int TargetSoldierType => (int)(target?.Legion.SoldiersOfLegion ?? 0);

    public int TargetForceId => TargetHero == null ? 0 : ForceOf(TargetHero);

    /// <summary>A new random number from 0 to 1 each time it is read.</summary>
    public float RandomValue => Fight.Random.Value;

    public int SkillLevel => skill.Level;

    public int TargetCount { get; private set; }

    /// <summary>Number of targets of the skill's previous action; 0 if this is the first action.</summary>
    public int PrevTargetCount { get; private set; }

    private protected override Fight Fight => Legion.Fight;

    private LegionControllerBase Legion => skill.Owner.Legion;

    private LocalHeroData Hero => Legion.HeroData;

    private LocalHeroData? TargetHero => target?.HeroData;

    public float Cond(bool cond, float v1, float v2) => cond ? v1 : v2;

    public float GetBuffDataValue(int tag) => Legion.GetBuffDataValue(tag);

    public float GetTargetBuffDataValue(int tag) => target?.Legion.GetBuffDataValue(tag) ?? 0;

    internal void Init(HeroSkill skill, int targetCount, int prevTargetCount)
    {
        this.skill = skill;
        target = null;
        TargetCount = targetCount;
        PrevTargetCount = prevTargetCount;
    }

    internal SkillActionExpressionData SetTarget(SoldierControllerBase target)
    {
        this.target = target;
        return this;
    }

    private static int ForceOf(LocalHeroData hero) => HeroHeroClassTable.Instance.findById(hero.BaseHeroData.Class)?.Force ?? 0;

    private float AttackOfTarget(FourPropertiesType property, bool isTactics)
    {
        if (target is not { IsHero: true, Legion: var legion })
            return 0;

        // The "+ 1" looks like a mistake, because GetAttackFactor already returns 1.2 for a bonus of 20 %. Keep it anyway. Without the "+ 1", all
        // skills that use the target's attack would have different effects.
        return (legion.GetAttackFactor(isHero: true, isTactics) + 1) * legion.Property(property);
    }
}
