using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Heroes;

/// <summary>How far a hero has been upgraded.</summary>
/// <param name="Star">The stars of the hero's card.</param>
/// <param name="Awakening">Number of awakenings.</param>
/// <param name="Level">Number of promotions since the last awakening.</param>
public readonly record struct HeroStage(int Star, int Awakening, int Level)
{
    private const int MostAwakenings = 2;

    public string Name => HeroTexts.Stage(Level, Awakening);

    /// <summary>The progress to the next awakening, from 0 to 1.</summary>
    public float Share => (float)Level / MostPromotions;

    /// <summary>Text that says how far the hero has been upgraded, such as "Steps to Awakened: 4/5".</summary>
    public string Progress => Awakening < MostAwakenings
        ? Util.Fill("LOC_HERO_STEPS", HeroTexts.Stage(starLevel: 0, Awakening + 1), Level, MostPromotions)
        : Util.Fill("LOC_HERO_LAST_STEPS", Level, MostPromotions);

    /// <summary>Number of promotions needed before the next awakening.</summary>
    private int MostPromotions => EvolveCostTable.Instance.getHeroMaxStarLevel(Star, Awakening);

    public static HeroStage Of(LocalHeroData hero) => new(hero.BaseHeroData.Star, hero.Children.Count, hero.HeroStarLevel);

    /// <summary>Returns the stars, awakenings and promotions that a hero has after an upgrade.</summary>
    /// <param name="step">The upgrade's table row; null if no further upgrade is possible. The result is then null too.</param>
    public static HeroStage? After(EvolveCostData? step) => step == null ? null : new(step.Star, step.AwakenLevel, step.PromotionLevel);

    /// <summary>Returns how many promotions and awakenings lead from this stage to a later one.</summary>
    public int StepsTo(HeroStage later)
    {
        var steps = later.Level - Level;
        for (var i = 0; i < later.Awakening - Awakening; i++)
            steps += EvolveCostTable.Instance.getHeroMaxStarLevel(Star + i, Awakening + i) + 1;
        return steps;
    }
}
