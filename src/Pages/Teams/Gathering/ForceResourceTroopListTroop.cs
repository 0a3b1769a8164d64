using Hufu.Engine;
using NetMsg;

namespace Hufu.Pages.Teams;

/// <summary>
/// A row in the list of troops at a resource point. Shows either a single team or a cluster (a group of teams that march together).
/// </summary>
public sealed class ForceResourceTroopListTroop : Component
{
    public ForceResourceTroopListTeam Team;
    public ForceResourceTroopListLegion Legion;

    public void Init(ForceResourceTroopInfo troop, string position, ForceResourceTeam.TeamState state)
    {
        Legion.Node.Active = troop.IsCluster;
        Team.Node.Active = !troop.IsCluster;
        if (troop.IsCluster)
        {
            Legion.Init(troop.Cluster, position, "");
            return;
        }

        Team.Init(troop, state);
        Team.Init(troop.Team);
    }
}
