/*
 * Draws one tavern offer as a card. `InitData` keeps the offer, so `RecruitUI` can pass it in
 * again after a hire to redraw the card.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;

namespace Hufu.Pages.Recruiting;

/// <summary>The small card of one hero for hire.</summary>
public sealed class RecruitHero : Component
{
    public HeroCard Face;
    public Node RecruitedMark;
    public Sprite CostType;
    public Label CostValue;
    public Node SelectedEffect;

    public TavernOffer RecruitData { get; private set; }

    /// <summary>
    /// The effect node itself stores the selection. `InitData` leaves it alone, so redrawing a card
    /// keeps it selected.
    /// </summary>
    public bool IsSelected
    {
        get => SelectedEffect.Active;
        set => SelectedEffect.Active = value;
    }

    public void InitData(TavernOffer offer)
    {
        RecruitData = offer;
        if (Util.sGenerateLocalHeroFromHero(offer.Hero) is { } hero)
            Face.Show(hero, isGray: offer.IsRecruited);
        CostType.SpriteName = Const.GetShopCurrencySpriteName(offer.PriceType, 0);
        CostValue.Text = Util.GetNumber(offer.Price);
        RecruitedMark.Active = offer.IsRecruited;
    }
}
