namespace Hufu.Battle;

/// <summary>
/// Attack values of a fighter. An attack takes <paramref name="AttackAnimation"/> seconds and hits after <paramref name="AttackPoint"/> seconds.
/// </summary>
internal sealed record FighterTuning(float AttackInterval, float AttackPoint, float AttackAnimation, float AttackRadius)
{
    /// <summary>Longest reach of a hero who fights at close range. A hero with a longer reach throws or shoots.</summary>
    private const float LongestArm = 20;

    /// <summary>
    /// The hero's row of <see cref="SoldierHeroTable"/>. Soldiers have no row there, so they get default values, without critical hits.
    /// </summary>
    public SoldierHeroData Hero { get; private init; } = new() { CriticalDamage = 1, TacticsCriticalDamage = 1 };

    /// <summary>
    /// Returns the attack values of a legion's hero or of its soldiers. The hero has a range of their own only if both the hero and the soldiers
    /// fight at close range. Otherwise, the hero has the same range as the soldiers.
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
