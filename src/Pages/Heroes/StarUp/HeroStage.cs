using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Heroes;

/// <summary>How far a hero has risen: the star of his card, his awakenings, and the promotions since the last of them.</summary>
public readonly record struct HeroStage(int Star, int Awakening, int Level)
{
    public string Name => HeroTexts.Stage(Level, Awakening);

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
