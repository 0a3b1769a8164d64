using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Teams;

/// <summary>One side of the fight for a point: its country, its strength, and the troop in front.</summary>
public sealed class ForceResourceBattleTeamInfoUI : Component
{
    public Label Force;
    public Label TeamNum;
    public Label SoldierNum;
    public Label PlayerName;
    public Label TeamSoldier;
    public Label TeamPower;
    public HeroPainting HeroIcon;
    public Sprite ForceIcon;
    public Sprite ForceText;
    public CommonHeroEntry[] TeamHeros;
    public Button TeamBtn;

    public void InitTeamInfo(ForceResourceForceInfo? side)
    {
        if (side?.Info is not { } troop)
            return;
        TeamNum.Text = $"{side.TroopNumber}";
        SoldierNum.Text = $"{side.TroopSoldier}";
        Force.Text = Util.sGetForceName(troop.Force, withColor: false);
        TroopRow.ShowBanner(troop.Force, ForceIcon, ForceText);

        // A legion has a founder and soldiers, but no heroes to show.
        var team = troop.Team ?? new ForceResourceTroopTeamInfo
        {
            UserName = troop.Cluster?.CreaterName ?? "",
            CurrentSoldiers = { troop.Cluster?.CurrentSoldiers ?? 0 },
            TotalSoldiers = { troop.Cluster?.TotalSoldiers ?? 0 },
        };
        PlayerName.Text = Util.GetNickName(team.UserName);
        TeamSoldier.Text = $"{TroopRow.Sum(team.CurrentSoldiers)}/{TroopRow.Sum(team.TotalSoldiers)}";
        TeamPower.Text = $"{team.Fightpoint}";
        ShowHeroes([.. team.HeroId.Zip(team.HeroLevel, HeroOf).OfType<LocalHeroData>()]);
    }

    /// <summary>The id is that of a card, or else of a hero's class.</summary>
    private static LocalHeroData? HeroOf(ulong id, uint level) =>
        id != 0 && (HeroHeroTable.Instance.findById((int)id) ?? HeroHeroTable.Instance.findByClass((int)id)) is { } card
            ? new LocalHeroData { BaseHeroData = card, HeroLevel = (int)level }
            : null;

    private void ShowHeroes(List<LocalHeroData> heroes)
    {
        for (var i = 0; i < TeamHeros.Length; i++)
        {
            TeamHeros[i].Node.Active = i < heroes.Count;
            TeamHeros[i].InitHero(heroes.ElementAtOrDefault(i));
        }

        HeroIcon.Node.Active = heroes.Count > 0;
        if (heroes.Count > 0)
            HeroIcon.Show(heroes[0].BaseHeroData.Class);
    }
}
