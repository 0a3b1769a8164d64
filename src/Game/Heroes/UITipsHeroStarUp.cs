using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.Heroes;

/// <summary>Whether a hero can rise a star with cards, materials and coin at hand.</summary>
public sealed class UITipsHeroStarUp
{
    public bool CanHeroStarUp(LocalHeroData hero)
    {
        var player = PlayerData.Instance;
        var spent = player.GetStarUpCostHero(hero, removeNotEat: true);
        var cards = spent.Sum(static other => other.RealCardNum);
        if (cards < 1
            || EvolveCostTable.Instance.findByStarAndStarLevel(hero.BaseHeroData.Star, hero.HeroStarLevel + 1, hero.Children.Count) is not { } step
            || cards < step.NeedCard)
            return false;

        var price = Util.GetHeroStarUpParam(hero, spent);
        return player.NormalMoney >= price.Coin && price.Items.All(item => player.GetStarUpMaterialNumber(item.Key) >= item.Value);
    }
}
