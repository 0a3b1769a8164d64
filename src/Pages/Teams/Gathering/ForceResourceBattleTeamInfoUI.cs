using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using NetMsg;

namespace Hufu.Pages.Teams;

/// <summary>One side in the fight for a resource point. Shows its country, its strength and its first troop.</summary>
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

        // If the troop is a legion (several teams that march together), the server's reply contains no data about a single team. In this case, show
        // the legion's founder and soldiers, but no heroes.
        var team = troop.Team ?? new ForceResourceTroopTeamInfo
        {
            UserName = troop.Cluster?.CreaterName ?? "",
            CurrentSoldiers = { troop.Cluster?.CurrentSoldiers ?? 0 },
            TotalSoldiers = { troop.Cluster?.TotalSoldiers ?? 0 },
        };
        PlayerName.Text = Util.GetNickName(team.UserName);
        TeamSoldier.Text = $"{TroopRow.Sum(team.CurrentSoldiers)}/{TroopRow.Sum(team.TotalSoldiers)}";
        TeamPower.Text = $"{team.Fightpoint}";
        ShowHeroes(TroopRow.HeroesOf(team.HeroId, team.HeroLevel));
    }

    private void ShowHeroes(IReadOnlyList<LocalHeroData> heroes)
    {
        TroopRow.ShowHeroes(TeamHeros, heroes);
        HeroIcon.Node.Active = heroes.Count > 0;
        if (heroes.Count > 0)
            HeroIcon.Show(heroes[0].BaseHeroData.Class);
    }
}
