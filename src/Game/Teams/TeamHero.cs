using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Game.Teams;

/// <summary>
/// A large hero card that also shows the number of the hero's team. Meant for pages written in Lua, which can include this card as the part
/// "team-hero".
/// </summary>
public sealed class TeamHero : Component
{
    public Label HeroNameLabel;
    public HeroPainting HeroPaint;
    public Sprite HeroPaintFrame;
    public Sprite HeroEvolveLevel;
    public Label HeroLevel;
    public Label? HeroStarLevel;
    public Sprite HeroLegionType;
    public Sprite TeamIndex;

    /// <summary>Shown if there is no hero.</summary>
    public Node RemoveNode;

    public bool IsInTeam { get; set; }

    public LocalHeroData? HeroData { get; private set; }

    public void InitHeroData(LocalHeroData? hero)
    {
        HeroData = hero;
        var card = hero?.BaseHeroData;
        RemoveNode.Active = card == null;
        HeroPaint.Node.Active = card != null;
        HeroPaintFrame.SpriteName = Util.GetHeroPaint_Frame(card?.Class ?? 0);
        HeroEvolveLevel.SpriteName = Const.GetHeroEvolveLevelMark(hero?.Children.Count ?? 0);
        HeroNameLabel.Text = card == null ? "" : Util._T(card.Name1);
        HeroLevel.Text = $"{hero?.HeroLevel}";
        HeroStarLevel?.Text = hero?.HeroStarLevel > 0 ? $"+{hero.HeroStarLevel}" : "";
        HeroLegionType.SetSprite(card == null ? "" : Const.GetHeroTypeIconByClass(card.Class));
        var team = hero == null ? -1 : EffectData.Instance.GetTeamIndex(hero.UID);
        IsInTeam = team >= 0;
        SetTeamIndexSprite(team);
        if (card != null)
            HeroPaint.Show(card.Class);
    }

    /// <summary>Shows on the card to which team the hero belongs.</summary>
    /// <param name="team">Index of the team; 0 is the first team. If the index is negative, the card shows no team.</param>
    public void SetTeamIndexSprite(int team) => TeamIndex.SetSprite(team < 0 ? "" : Util.GetTeamTagName(TroopPageType.TEAM, team));
}
