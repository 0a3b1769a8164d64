using Hufu.LocalServer.Account;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Heroes;

/// <summary>
/// How far a hero has been promoted. Each promotion raises the level by 1. After the highest level comes an awakening: the hero gets one more star,
/// and the level starts again at 0.
/// </summary>
/// <param name="Awakening">Number of awakenings so far.</param>
internal readonly record struct StarStep(int Star, int Awakening, int Level)
{
    public static StarStep Of(Player player, HeroInfo hero)
    {
        var forms = player.Realm.Tables.Get<EvolveEvolveTable>();
        var awakening = 0;
        for (var form = (int)hero.Id; EvolveEvolveTableCustom.findByTo(forms, form) is { } change; form = change.From)
            awakening++;
        return new StarStep(Recruiting.Card(player, hero).Star, awakening, (int)hero.StarLevel);
    }

    /// <summary>Returns the hero's next step and its price. Null if the hero has already reached the highest step.</summary>
    public (StarStep Step, EvolveCostData Price)? Next(EvolveCostTable prices)
    {
        var next = Level < prices.getHeroMaxStarLevel(Star, Awakening) ? this with { Level = Level + 1 } : new StarStep(Star + 1, Awakening + 1, 0);
        return prices.findByStarAndStarLevel(next.Star, next.Level, next.Awakening) is { } price ? (next, price) : null;
    }

    /// <summary>
    /// Returns the total number of cards that it takes to get a hero to this step: the hero's own card and those used for promotions.
    /// </summary>
    public int Cards(EvolveCostTable prices)
    {
        var cards = 1;
        var step = new StarStep(Star - Awakening, 0, 0);
        while (step != this && step.Next(prices) is { } next)
        {
            cards += next.Price.NeedCard;
            step = next.Step;
        }
        return cards;
    }
}
