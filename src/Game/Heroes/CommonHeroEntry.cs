using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;

namespace Hufu.Game.Heroes;

/// <summary>The portrait of a troop member, or an empty slot.</summary>
public sealed class CommonHeroEntry : Component
{
    public Sprite Frame;
    public Sprite TypeIcon;
    public Sprite SpecialMark;
    public Image Icon;
    public Label? LevelLabel;
    public Label? NameLabel;
    public Node? Empty;

    /// <param name="isEnemy">True for a computer enemy, who can have a special portrait and frame. False to show the hero's standard portrait and
    /// frame.</param>
    public void InitHero(LocalHeroData? hero, bool isEnemy = false)
    {
        Empty?.Active = hero == null;
        Frame.Node.Active = Icon.Node.Active = TypeIcon.Node.Active = SpecialMark.Node.Active = hero != null;
        NameLabel?.Text = hero == null ? "" : HeroTexts.Name(hero);
        LevelLabel?.Text = hero == null ? "" : HeroTexts.Number(hero.HeroLevel);
        if (hero == null)
            return;

        var card = hero.BaseHeroData;
        Frame.SpriteName = isEnemy ? Const.GetHeroFrameByStar(card.Star) : Const.GetHeroFrameByClass(card.Class);
        TypeIcon.SpriteName = isEnemy ? Const.GetHeroTypeIconByStar(card.Star, card.SoldierType) : Const.GetHeroTypeIconByClass(card.Class);
        Icon.Texture = isEnemy ? ResourceManager.getHeroIconByPaintId(card.PaintID) : ResourceManager.getHeroIconByClass(card.Class);
        SpecialMark.SpriteName = Const.GetHeroEvolveLevelMark(hero.Children.Count);
    }
}
