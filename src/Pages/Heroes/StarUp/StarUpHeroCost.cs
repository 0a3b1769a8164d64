using Hufu.Engine;
using Hufu.Game.Heroes;
using Hufu.Game.State;

namespace Hufu.Pages.Heroes;

/// <summary>
/// Shows how many cards the player must give up to promote a hero, and how many are selected. Only other cards of the same hero can be used. If the
/// player has no card that can be used, the reason is shown too.
/// </summary>
public sealed class StarUpHeroCost : Component
{
    public CommonHeroEntry Head;
    public Label CostNumber;

    /// <summary>Shown if the player has no other card of the same hero.</summary>
    public Node NotEnough;

    /// <summary>Shown if the player has other cards of the same hero, but all of them are in a team or already promoted.</summary>
    public Node CannotUse;

    public Node SelectTip;

    public void Show(LocalHeroData hero, List<LocalHeroData> chosen, int cards, int needed)
    {
        var card = chosen.FirstOrDefault() ?? new LocalHeroData { BaseHeroData = hero.FirstForm, HeroLevel = 1 };
        Head.InitHero(card);
        Head.NameLabel?.Text = HeroTexts.Promoted(card);
        CostNumber.Text = StarUpCost.Count(cards, needed);
        NotEnough.Active = Player.GetStarUpCostHero(hero, removeNotEat: false).Count == 0;
        SelectTip.Active = chosen.Count > 0 || Player.GetStarUpCostHero(hero, removeNotEat: true).Count > 0;
        CannotUse.Active = !NotEnough.Active && !SelectTip.Active;
        Head.Icon.Gray = !SelectTip.Active;
    }
}
