using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Teams;

namespace Hufu.Pages.Teams;

/// <summary>One of the five places of the team or formation that the player is editing.</summary>
public sealed class TroopMemberEntry : Component
{
    public Image Icon;
    public Sprite Background;
    public Sprite Frame;
    public Sprite SoliderType;
    public Sprite SpecialMark;
    public Label Level;
    public Label Name;
    public Label Cost;
    public Label Power;

    /// <summary>Parent of all elements that are only visible if there is a hero in this place.</summary>
    public Node Taken;

    public Node LeaderTag;

    public LocalHeroData? HeroData { get; private set; }

    public void InitData(LocalHeroData? hero, int index, TroopPageType type, int teamIndex)
    {
        HeroData = hero;
        Taken.Active = hero != null;
        LeaderTag.Active = hero != null && index == 0;
        if (hero == null)
            return;
        var card = hero.BaseHeroData;
        Icon.ShowHead(card);
        Background.SpriteName = Const.GetItemBgNameByStar(card.Star);
        Frame.SpriteName = Const.GetHeroFrameByClass(card.Class);
        SoliderType.SpriteName = Const.GetHeroTypeIconByClass(card.Class);
        SpecialMark.SpriteName = Const.GetHeroEvolveLevelMark(hero.Children.Count);
        Level.Text = Wording.Level(hero.HeroLevel);
        Name.Text = Util._T(card.Name1);
        Cost.Text = HeroTexts.Cost(card.CaptainPoint);
        Power.Text = $"{Util._T("LOC_UI_RANK_LIST_POWER")}  {hero.GetCurrentPowerOfBuff(Util.GetTeamTypeByType(type), teamIndex)}";
    }
}
