/*
 * Shows one team from the player's settings: its heroes, soldiers and power. MiniWarTeamUI calls
 * Show only for positions that aren't empty, and sets the handler of RemoveButton itself.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Teams;

namespace Hufu.Pages.Wars;

/// <summary>One of the teams selected for a mini war.</summary>
public sealed class MiniWarTeamRow : Component
{
    public Label Number;
    public TeamInfoIcon[] Heroes;
    public Label Soldiers;
    public Label Power;
    public Button RemoveButton;

    public void Show(int position)
    {
        var team = Player.TeamSetting[position]!;
        // Leaves out empty slots, so the heroes move together: a team of A, null, B fills the
        // first two icons.
        var members = team.Team.Where(static hero => hero != null).ToList();
        foreach (var (place, head) in Heroes.Index())
        {
            head.Node.Active = place < members.Count;
            head.NameLabel.Node.Active = false;
            if (place < members.Count)
                head.Init(members[place], soldierShare: 1);
        }

        // Positions count from 0, but the player sees them from 1.
        Number.Text = $"{position + 1}";
        Soldiers.Text = Util.Fill("LOC_WAR_TEAM_SOLDIERS", team.GetTotalSoldier());
        Power.Text = Util.Fill("LOC_WAR_TEAM_POWER", team.GetTeamPower(FateTeamType.TEAM, position, isEnemy: false));
    }
}
