/*
 * Fills a TroopRow from the server's data about a single team. Init sets everything including the
 * state, and SetState can later change the state alone.
 */
using Hufu.Game.Core;
using NetMsg;

namespace Hufu.Pages.Teams;

/// <summary>A team at a resource point that countries fight for. The player's own teams are green.</summary>
public class ForceResourceTeam : TroopRow
{
    public enum TeamState
    {
        Exploit,
        Battle,
        Support,
    }

    public void Init(ForceResourceTroopInfo troop, TeamState state)
    {
        // The troop must be a single team. A legion has its data in Cluster instead.
        var team = troop.Team;
        ShowTroop(team.UserId == Player.PlayerId ? Verdict.Good : "", team.UserName, team.CurrentSoldiers, team.TotalSoldiers, team.Fightpoint);
        ShowHeroes(TeamHeros, HeroesOf(team.HeroId, team.HeroLevel));
        ShowBanner(troop.Force, ForceIcon, ForceTextIcon);
        SetState(state);
    }

    /// <summary>
    /// The last case gives empty names for an unknown state, where the switch would otherwise
    /// throw.
    /// </summary>
    public void SetState(TeamState state) => ShowState(state switch
    {
        TeamState.Exploit => ("LOC_UI_TEAM_INFO_STATUS_RESOURCE", "MiningState"),
        TeamState.Battle => ("LOC_UI_TEAM_INFO_STATUS_BATTLE", FightingIcon),
        TeamState.Support => ("LOC_UI_FORCERESOURCETEAM_SUPPORTING", WaitingIcon),
        _ => ("", ""),
    });
}
