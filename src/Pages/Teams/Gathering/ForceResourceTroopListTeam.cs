using Hufu.Engine;
using NetMsg;

namespace Hufu.Pages.Teams;

/// <summary>A team in the list of a point's troops; one of the player's own carries its number.</summary>
public sealed class ForceResourceTroopListTeam : ForceResourceTeam
{
    public Node TeamFlag;
    public Node MyTeamFlag;
    public Label MyTeamIndex;

    public void Init(ForceResourceTroopTeamInfo team)
    {
        var player = PlayerData.Instance;
        MyTeamFlag.Active = team.UserId == player.PlayerId;
        TeamFlag.Active = !MyTeamFlag.Active;
        var index = Array.FindIndex(player.TeamSetting, own =>
            own != null && own.Team.Select(static hero => (ulong)(hero?.BaseHeroData.ID ?? 0)).SequenceEqual(team.HeroId));
        MyTeamIndex.Text = index < 0 ? "" : $"{index + 1}";
    }
}
