/*
 * Shows one team slot, either as empty or with the hero's card data and the power and health
 * worked out for this team and position.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;

namespace Hufu.Pages.Battle;

/// <summary>One slot of the team for the next battle: empty, or a hero with the values they have in this team.</summary>
public sealed class FormationHeroEntry : Component
{
    public Node HeroRoot;
    public Node Empty;
    public Image Ground;
    public Image Icon;
    public Sprite Frame;
    public Sprite SoliderType;
    public Sprite SpecialMark;
    public Label Level;
    public Label Name;
    public Label Cost;
    public Label Strength;

    /// <summary>The hero's power.</summary>
    public Label Value1;

    /// <summary>The hero's health.</summary>
    public Label Value2;

    public void InitData(LocalHeroData? hero, FateTeamType type, int index)
    {
        // Exactly one of the two nodes is active, so a slot that is used again switches cleanly
        // between hero and empty.
        Empty.Active = !(HeroRoot.Active = hero != null);
        // Set before the null check, because an empty slot needs a frame too; it gets the one for
        // class 0.
        Frame.SpriteName = Util.GetHeroPaint_Frame(hero?.BaseHeroData.Class ?? 0);
        if (hero == null)
            return;
        var card = hero.BaseHeroData;
        hero.IsUpdateProperty();
        Level.Text = Wording.Level(hero.HeroLevel);
        Name.Text = Util._T(card.Name1);
        Cost.Text = HeroTexts.Cost(card.CaptainPoint);
        // A star level of 3 shows "+3", and level 0 shows nothing.
        Strength.Text = hero.HeroStarLevel > 0 ? $"+{hero.HeroStarLevel}" : "";
        // The team type and the slot index go into both values, so the same hero can show other
        // numbers in another team or slot.
        Value1.Text = $"{hero.GetCurrentPowerOfBuff(type, index)}";
        Value2.Text = $"{hero.GetCurrentFourPropertiesOfBuff(FourPropertiesType.TYPE_HEALTH, type, index)}";
        SoliderType.SpriteName = Const.GetHeroTypeIconByClass(card.Class);
        SpecialMark.SpriteName = Const.GetHeroEvolveLevelMark(hero.Children.Count);
        Ground.Texture = HeroLook.Of(card).Ground;
        Util.SetHeroTexture(Icon, card.Class);
    }
}
