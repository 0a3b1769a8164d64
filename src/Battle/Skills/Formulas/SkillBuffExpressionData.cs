using static Hufu.Game.State.FourPropertiesType;

namespace Hufu.Battle;

/// <summary>The values and functions that the formula of a buff can use.</summary>
public sealed class SkillBuffExpressionData : BattleExpressionData
{
    private Fight? fight;

    /// <summary>
    /// The legion that has the buff. Only set for the formula of a <see cref="SkillBuffProperty"/>, which is calculated when a legion gets the buff.
    /// The formulas of all other buffs are calculated earlier, when no legion has the buff yet. For those formulas, this field is null, and values
    /// such as <see cref="Strength"/> are 0.
    /// </summary>
    private LegionControllerBase? legion;

    private bool isDynamic;
    private float? lastHp;
    private float? lastSoldiers;

    /// <summary>The value that the skill passes to the buff.</summary>
    public float AdditionValue { get; private set; }

    public int HeroLevel => legion?.HeroData.HeroLevel ?? 0;

    public float Strength => legion?.HeroData.Strength ?? 0;

    public float Leadership => legion?.HeroData.Leadership ?? 0;

    public float Wisdom => legion?.HeroData.Wisdom ?? 0;

    public float Charm => legion?.HeroData.Charm ?? 0;

    public float Luck => legion?.HeroData.Luck ?? 0;

    public float Attack => legion?.Property(TYPE_ATTACK) ?? 0;

    public float TacticsAttack => legion?.Property(TYPE_TACTICS_ATTACK) ?? 0;

    public float HealPower => legion?.Property(TYPE_HEAL_POWER) ?? 0;

    public float Health => (lastHp = legion?.Hero.Hp) ?? 0;

    public float HealthPercent => Health / legion?.Hero.MaxHp ?? 0;

    public float Soldiers => (lastSoldiers = legion?.SoldiersHealth) ?? 0;

    public float SoldiersPercent => Soldiers / legion?.Property(TYPE_SOLDIERS) ?? 0;

    private protected override Fight? Fight => fight;

    /// <summary>
    /// Returns the given value unchanged. Normally, the formula of a buff is calculated only once. If the formula calls this method, the game
    /// calculates the formula again whenever one of the health values in the formula changes.
    /// </summary>
    public float Dynamic(float value)
    {
        isDynamic = true;
        return value;
    }

    /// <summary>
    /// Returns how many thresholds a value has reached. If <paramref name="step"/> is negative, each threshold is lower than the previous one, and a
    /// value reaches a threshold by falling to it. For example, if <paramref name="start"/> is 0.75 and <paramref name="step"/> is -0.25, the
    /// thresholds are 0.75, 0.5, 0.25 and so on. The value 0.6 is below the first threshold but still above the second one, so the result is 1.
    /// </summary>
    /// <param name="start">The first threshold.</param>
    /// <param name="step">The difference between a threshold and the next one.</param>
    public float Stepped(float value, float start, float step)
    {
        var isBefore = step >= 0 ? value < start : value > start;
        return isBefore ? 0 : MathF.Floor((value - start) / step) + 1;
    }

    /// <summary>
    /// Returns true if a health value in the buff's formula has changed since the last check. The formula must then be calculated again. Always
    /// returns false if the formula doesn't call <see cref="Dynamic"/>.
    /// </summary>
    public bool CheckMonitors() => isDynamic && ((lastHp is { } hp && hp != Health) | (lastSoldiers is { } soldiers && soldiers != Soldiers));

    internal SkillBuffExpressionData Init(float additionValue, Fight? fight, LegionControllerBase? legion)
    {
        AdditionValue = additionValue;
        this.fight = fight;
        this.legion = legion;
        isDynamic = false;
        lastHp = null;
        lastSoldiers = null;
        return this;
    }
}
