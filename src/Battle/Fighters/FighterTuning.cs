namespace Hufu.Battle;

/// <summary>How a fighter strikes: a swing takes <paramref name="AttackAnimation"/> seconds and lands at <paramref name="AttackPoint"/>.</summary>
internal sealed record FighterTuning(float AttackInterval, float AttackPoint, float AttackAnimation, float AttackRadius)
{
    /// <summary>A figure that reaches further than this throws or shoots.</summary>
    private const float LongestArm = 20;

    /// <summary>Only heroes have one.</summary>
    public SoldierHeroData Hero { get; private init; } = new() { CriticalDamage = 1, TacticsCriticalDamage = 1 };

    /// <summary>
    /// A hero strikes as his figure does, but fights the way of his men: a swordsman who leads archers shoots as far as they do,
    /// and a sage among infantry has to close in.
    /// </summary>
    public static FighterTuning Of(LegionControllerBase legion, bool isHero)
    {
        var men = legion.Tuning;
        if (!isHero || SoldierHeroTable.Instance.findByModel(legion.HeroData.BaseHeroData.HeroModel) is not { } hero)
            return new FighterTuning(men.AttackInterval, men.AttackPoint, men.AttackAnimation, men.AttackRadius);
        var reach = legion.Kind.IsRanged || hero.AttackRadius > LongestArm ? men.AttackRadius : hero.AttackRadius;
        return new FighterTuning(hero.AttackInterval, hero.AttackPoint, hero.AttackAnimation, reach) { Hero = hero };
    }
}
