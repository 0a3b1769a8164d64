/*
 * Adds up bonus shares per property and per enemy soldier type, and turns the sums into
 * multipliers when they are read. The constructor fills in the hero's own bonuses through
 * InitFactors; later changes arrive as deltas, so the opposite delta takes a bonus back. Damage
 * factors only need their sum stored, while speed and maximum health are pushed on to the movement
 * controllers and fighters at once.
 */
using Hufu.Engine;
using Hufu.Game.State;
using static Hufu.Tables.SkillBuffPropertyType;

namespace Hufu.Battle;

/// <content>Bonuses and penalties for all fighters of the legion, given as shares: 0.2 means 20 % more.</content>
public abstract partial class LegionControllerBase
{
    private const float Percent = 100;

    private readonly float[] factors = new float[(int)NUM];
    private readonly float[] attackCorrectFactors = new float[(int)SoldierType.NUM];
    private readonly float[] resistCorrectFactors = new float[(int)SoldierType.NUM];
    /// <summary>
    /// Health before any buff. UpdateMaxHp starts from it each time, so bonuses add up instead of
    /// compounding: with 1000, shares of 0.2 and 0.3 give 1500, not 1560.
    /// </summary>
    private readonly float baseSoldiersHealth;
    /// <summary>
    /// Multiplier already contained in the current speeds, needed to replace it with a new one.
    /// </summary>
    private float moveSpeedFactor = 1;

    /// <summary>Returns the multiplier for damage that the legion deals.</summary>
    public float GetAttackFactor(bool isHero, bool isTactics) => BattleMath.Multiplier((isHero, isTactics) switch
    {
        (true, true) => GetFactor(HERO_TACTICS_ATTACK),
        (true, false) => GetFactor(HERO_ATTACK),
        (false, true) => 0,
        (false, false) => GetFactor(SOLDIER_ATTACK),
    });

    /// <summary>Returns the multiplier for damage that the legion takes.</summary>
    public float GetResistFactor(bool isHero, bool isTactics) => BattleMath.Multiplier(-GetFactor((isHero, isTactics) switch
    {
        (true, true) => HERO_TACTICS_RESIST,
        (true, false) => HERO_RESIST,
        (false, true) => SOLDIER_TACTICS_RESIST,
        (false, false) => SOLDIER_RESIST,
    }));

    internal float GetFactor(SkillBuffPropertyType property) => factors[(int)property];

    internal float GetAttackCorrectFactor(SoldierType enemy) => Math.Max(0, 1 + attackCorrectFactors[(int)enemy]);

    /// <summary>
    /// The sum is subtracted because resistance lowers damage: 0.3 gives 0.7, and 1.2 gives 0
    /// instead of a negative factor.
    /// </summary>
    internal float GetResistCorrectFactor(SoldierType enemy) => Math.Max(0, 1 - resistCorrectFactors[(int)enemy]);

    internal void UpdateAttackCorrectFactor(SoldierType enemy, float delta) => attackCorrectFactors[(int)enemy] += delta;

    internal void UpdateResistCorrectFactor(SoldierType enemy, float delta) => resistCorrectFactors[(int)enemy] += delta;

    internal void UpdateExtraProperty(SkillBuffPropertyType property, float delta)
    {
        if (property is LEGION_HP or LEGION_ATTACK or LEGION_RESIST or LEGION_TACTICS_RESIST)
        {
            // Change the hero's value and the soldiers' value. In the enum, these two come directly after the legion's value, for example LEGION_HP,
            // HERO_HP, SOLDIER_HP.
            UpdateExtraProperty(property + 1, delta);
            UpdateExtraProperty(property + 2, delta);
            // The legion's own entry stays 0, so read the hero's or the soldiers' entry instead.
            return;
        }

        // The cast turns negative values into huge ones, so one comparison rejects both ends of
        // the range.
        if ((uint)property >= factors.Length)
            return;
        var factor = factors[(int)property] += delta;
        if (property == LEGION_MOVE_SPEED)
            UpdateLegionSpeed(BattleMath.Multiplier(factor));
        else if (property is HERO_HP or SOLDIER_HP)
            UpdateMaxHp(isHero: property == HERO_HP, factor);
    }

    /// <summary>
    /// Runs before the constructor creates any fighter, so it must not set health shares, which
    /// rely on baseSoldiersHealth.
    /// </summary>
    private void InitFactors()
    {
        UpdateExtraProperty(LEGION_RESIST, Extern(COEffectType.PHYSICAL_DEF) + Own(FourPropertiesType.TYPE_RESIST) / Percent);
        UpdateExtraProperty(LEGION_TACTICS_RESIST, Extern(COEffectType.CURL_DEF) + Own(FourPropertiesType.TYPE_TACTICS_RESIST) / Percent);
        UpdateExtraProperty(LEGION_ATTACK, Extern(COEffectType.ATT) + Extern(COEffectType.PHYSICAL_ATT));
        UpdateExtraProperty(HERO_TACTICS_ATTACK, Extern(COEffectType.ATT) + Extern(COEffectType.CURL_ATT));
        UpdateExtraProperty(HERO_LIFE_STEAL, Extern(COEffectType.NOMAL_ATT_SUCK));

        float Extern(COEffectType effect) => HeroData.GetExternEffect(effect, out _);
        int Own(FourPropertiesType property) => HeroData.GetCurrentFourProperties(property);
    }

    private void UpdateLegionSpeed(float factor)
    {
        // Scaling by the ratio keeps a legion that is still accelerating at the same fraction of
        // its full speed. Going from 1.2 to 0.9 multiplies by 0.75.
        var change = factor / moveSpeedFactor;
        moveSpeedFactor = factor;
        RVO.MaxSpeed *= change;
        foreach (var fighter in Soldiers)
            fighter.RVO.MaxSpeed *= change;
    }

    private void UpdateMaxHp(bool isHero, float factor)
    {
        // Maximum health would drop to zero or below. The old maximum stays, but the sum keeps the
        // delta, so a later opposite delta still balances.
        if (factor <= -1)
        {
            Log.Error(isHero ? "Hero Hp Factor reduce under -1!" : "Soldier Hp Factor reduce under -1!");
            return;
        }

        if (!isHero)
            MaxSoldiersHealth = baseSoldiersHealth * (1 + factor);
        foreach (var fighter in Soldiers)
        {
            if (fighter.IsHero == isHero)
                fighter.ScaleMaxHp(1 + factor);
        }
    }
}
