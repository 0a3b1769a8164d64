/*
 * Checks the cards that can be spent first, and only if they suffice, the coins and materials that
 * spending them costs.
 */
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.Heroes;

/// <summary>Checks whether the player has the cards, materials and coins to promote a hero.</summary>
public sealed class UITipsHeroStarUp
{
    public bool CanHeroStarUp(LocalHeroData hero)
    {
        var spent = Player.GetStarUpCostHero(hero, removeNotEat: true);
        var cards = spent.Sum(static other => other.RealCardNum);
        // A hero without a cost row for the next star level can't be promoted, however many cards
        // there are.
        if (cards < 1
            || EvolveCostTable.Instance.findByStarAndStarLevel(hero.BaseHeroData.Star, hero.HeroStarLevel + 1, hero.Children.Count) is not { } step
            || cards < step.NeedCard)
        {
            return false;
        }

        var price = Util.GetHeroStarUpParam(hero, spent);
        return Player.NormalMoney >= price.Coin && price.Items.All(static item => Player.GetStarUpMaterialNumber(item.Key) >= item.Value);
    }
}
