using Hufu.Engine;
using NetMsg;

namespace Hufu.Pages.Teams;

/// <summary>
/// A team in the list of a resource point's troops. If the player owns the team, the entry shows which of their teams it is: 1, 2 and so on.
/// </summary>
public sealed class ForceResourceTroopListTeam : ForceResourceTeam
{
    public Node TeamFlag;
    public Node MyTeamFlag;
    public Label MyTeamIndex;

    public void Init(ForceResourceTroopTeamInfo team)
    {
        MyTeamFlag.Active = team.UserId == Player.PlayerId;
        TeamFlag.Active = !MyTeamFlag.Active;
        var index = Array.FindIndex(Player.TeamSetting, own =>
            own != null && own.Team.Select(static hero => (ulong)(hero?.BaseHeroData.ID ?? 0)).SequenceEqual(team.HeroId));
        MyTeamIndex.Text = index < 0 ? "" : $"{index + 1}";
    }
}
