using Hufu.Engine;
using Hufu.Game.Heroes;
using Hufu.Game.Net;
using Hufu.Game.State;

namespace Hufu.Pages.Heroes;

/// <summary>
/// A hero's card in the atlas, the catalog of all heroes. It is gray until the player activates it to get a bonus. This is possible as soon as the
/// player has had the hero once.
/// </summary>
public sealed class HeroMapItem : HeroCard
{
    public Node Activate;
    public Label AddAttr;

    public static bool CanActivate(LocalHeroData hero) =>
        Player.IsOnceGetHeroByClass(hero.BaseHeroData.Class) && !Player.IsGetActivateHeroByClass(hero.BaseHeroData.Class);

    public void InitData(LocalHeroData data)
    {
        Show(data, isGray: !Player.IsGetActivateHeroByClass(data.BaseHeroData.Class));
        Activate.Active = AddAttr.Node.Active = CanActivate(data);
        if (Activate.Active)
            AddAttr.Text = AtlasBonus.Of(data.BaseHeroData.Class) is { } bonus ? $"{bonus.Name} +{bonus.Amount}" : "";
    }

    protected override void OnWake() => Events.Of(Activate).Click.Set(() => NetHelper.reqAtlasHero(HeroData.BaseHeroData.Class));
}
