using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Teams;

/// <summary>A hero in the list of the troop page, in one of four views, with the fates that he could help the row to.</summary>
public sealed class TroopHeroEntry : Component
{
    private static readonly (Color Ink, Color Edge) completing = (Color.Parse("1DFF7D"), Color.Parse("06381C"));
    private static readonly (Color Ink, Color Edge) helping = (Color.White, Color.Parse("06381C"));

    public Image Icon;
    public Sprite Frame;
    public Label Level;
    public Label Name;
    public Label Cost;
    public Label Strength;
    public Label Value1;
    public Label Value2;
    public Sprite SoliderType;
    public Sprite SpecialMark;
    public Sprite ForceTag;
    public Node SelectFrame;
    public Sprite TeamTag;
    public Node InfoBg;
    public Node DefaultInfo;
    public Node FateObj;
    public Label[] FateLabels;

    public LocalHeroData HeroData { get; private set; } = null!;

    /// <param name="teamIndex">The row of that kind in which the hero stands, or -1.</param>
    public void InitData(LocalHeroData hero, TroopPageType type, int teamIndex, HeroInfoType view)
    {
        HeroData = hero;
        var card = hero.BaseHeroData;
        Util.SetHeroTexture(Icon, card.Class);
        Frame.SpriteName = Util.GetHeroPaint_Frame(card.Class);
        Level.Text = $"{hero.HeroLevel}";
        Name.Text = Util._T(card.Name1);
        Cost.Text = Util.Fill("LOC_UI_TEAMS_COST", card.CaptainPoint);
        Strength.Text = hero.HeroStarLevel > 0 ? $"+{hero.HeroStarLevel}" : "";
        SoliderType.SpriteName = Const.GetHeroTypeIconByClass(card.Class);
        SpecialMark.SetSprite(Const.GetHeroEvolveLevelMark(hero.Children.Count));
        ForceTag.SetSprite(Const.GetHeroForceMarkByForce(hero.CardForce));
        SelectFrame.Active = teamIndex >= 0;
        TeamTag.SetSprite(teamIndex < 0 ? "" : Util.GetTeamTagName(type, teamIndex));
        SetDetailInfo(teamIndex < 0 ? FateTeamType.None : Util.GetTeamTypeByType(type), teamIndex, view);
    }

    public void UpdateFateLabels(IEnumerable<(EffectFateData Fate, bool Completes)> hints)
    {
        var used = 0;
        foreach (var (fate, completes) in hints.Take(FateLabels.Length))
        {
            var label = FateLabels[used++];
            label.Text = Util._T(fate.Name);
            (label.Color, label.OutlineColor) = completes ? completing : helping;
        }

        FateObj.Active = used > 0;
        for (var i = 0; i < FateLabels.Length; i++)
            FateLabels[i].Node.Active = i < used;
    }

    private void SetDetailInfo(FateTeamType kind, int teamIndex, HeroInfoType view)
    {
        Value1.Text = $"{HeroData.GetCurrentPowerOfBuff(kind, teamIndex)}";
        Value2.Text = $"{HeroData.GetCurrentFourPropertiesOfBuff(FourPropertiesType.TYPE_HEALTH, kind, teamIndex)}";
        DefaultInfo.Active = view == HeroInfoType.None;
        InfoBg.Active = view == HeroInfoType.Formation ? PlayerData.Instance.GetIsTeam(HeroData.UID) : view != HeroInfoType.None;
    }
}
