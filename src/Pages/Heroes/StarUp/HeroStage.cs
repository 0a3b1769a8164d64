using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Heroes;

/// <summary>How far a hero has risen: the star of his card, his awakenings, and the promotions since the last of them.</summary>
public readonly record struct HeroStage(int Star, int Awakening, int Level)
{
    private const int MostAwakenings = 2;

    public string Name => HeroTexts.Stage(Level, Awakening);

    /// <summary>How much of the way to the next awakening is done.</summary>
    public float Share => (float)Level / MostPromotions;

    /// <summary>Like "Steps to Awakened: 4/5".</summary>
    public string Progress => Awakening < MostAwakenings
        ? Util.Fill("LOC_HERO_STEPS", HeroTexts.Stage(starLevel: 0, Awakening + 1), Level, MostPromotions)
        : Util.Fill("LOC_HERO_LAST_STEPS", Level, MostPromotions);

    /// <summary>The promotions between two awakenings.</summary>
    private int MostPromotions => EvolveCostTable.Instance.getHeroMaxStarLevel(Star, Awakening);

    public static HeroStage Of(LocalHeroData hero) => new(hero.BaseHeroData.Star, hero.Children.Count, hero.HeroStarLevel);

    /// <summary>Where a step leads; null for no step.</summary>
    public static HeroStage? After(EvolveCostData? step) => step == null ? null : new(step.Star, step.AwakenLevel, step.PromotionLevel);

    /// <summary>The number of steps to a later stage; an awakening is one.</summary>
    public int StepsTo(HeroStage later)
    {
        var steps = later.Level - Level;
        for (var i = 0; i < later.Awakening - Awakening; i++)
            steps += EvolveCostTable.Instance.getHeroMaxStarLevel(Star + i, Awakening + i) + 1;
        return steps;
    }
}
