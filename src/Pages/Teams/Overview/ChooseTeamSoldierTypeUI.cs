using Hufu.Engine;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Teams;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Teams;

/// <summary>
/// Lets the player choose the soldier type of a team, for marches or for mini wars. Only the types that the team's heroes can lead are available.
/// </summary>
public sealed class ChooseTeamSoldierTypeUI : PopupPage
{
    public Node ColliderObject;
    public Node CloseButton;
    public TeamHeroEntry[] TeamHeros;
    public Sprite CurrentSoldierType;

    /// <summary>One choice for each soldier type, in the order of <see cref="SoldierType"/>.</summary>
    public SoldierTypeChoice[] TypeIcons;

    private TroopShowData Data => (TroopShowData)InitialData!;

    private LocalTeamInfo? Team => (Data.Type == TroopPageType.TEAM ? Player.TeamSetting : Player.MiniWorldWarTeam).ElementAtOrDefault(Data.TeamIndex);

    protected override void _init_()
    {
        LeaveBy(ColliderObject, CloseButton);
        foreach (var (type, choice) in TypeIcons.Index())
        {
            choice.Node.Name = $"{type}";
            Events.Of(choice).Click.Set(() => Choose((SoldierType)type));
        }
    }

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnMiniWorldWarTeamInfoChanged, team =>
        {
            if (team == Data.TeamIndex)
                Leave();
        });
        InitTeamTypePanel();
    }

    private void InitTeamTypePanel()
    {
        TeamHeros.ShowHeroes(Team);
        CurrentSoldierType.SetSprite(Team is { } team ? TeamLook.TypeIcon(team.TeamSoldierType) : "");
        foreach (var (type, choice) in TypeIcons.Index())
            choice.Show((SoldierType)type, Team);
    }

    private void Choose(SoldierType type)
    {
        if (TypeIcons[(int)type].Mask.Active)
            return;
        if (Data.Type == TroopPageType.TEAM)
        {
            this.Ask(MessageId.ReqSetTeamSoldierType, new ReqSetTeamSoldierType { Pos = (uint)Data.TeamIndex, SoldierType = (uint)type }, Leave);
        }
        else if (Data.Type == TroopPageType.MINI_WORLDWAR_TEAM)
        {
            Team!.TeamSoldierType = type;
            NetHelper.reqSetMiniWorldWarTeam(Data.TeamIndex);
        }
    }
}
