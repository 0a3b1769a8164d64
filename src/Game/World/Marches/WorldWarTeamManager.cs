/*
 * Keeps one figure on the map for each team that is out with a known path. LoadWorldWarTeam
 * subscribes to the current PlayerData and runs Show for each team number; later path changes run
 * Show again for the one team. Show rebuilds a figure from nothing instead of adjusting it.
 */
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.World;

/// <summary>Shows the player's teams that are out, where the server says that they march.</summary>
public sealed class WorldWarTeamManager : GoSingleton<WorldWarTeamManager>
{
    private readonly Dictionary<int, WorldAgent> teams = [];
    private PlayerData? player;

    /// <summary>The teams on the map by their place.</summary>
    public IReadOnlyDictionary<int, WorldAgent> TeamList => teams;

    /// <summary>Shows the teams of the current model, and only those.</summary>
    public void LoadWorldWarTeam()
    {
        // Leaves the model of the last load first, so that a replaced model can't call Show and a
        // repeated load doesn't subscribe twice.
        player?.OnTeamRunPathChanged.Remove(Show);
        player = PlayerData.Instance;
        player.OnTeamRunPathChanged.Add(Show);
        for (var team = 0; team < PlayerData.TeamNumber; team++)
            Show(team);
    }

    protected override void _release() => player?.OnTeamRunPathChanged.Remove(Show);

    private void Show(int index)
    {
        if (teams.Remove(index, out var former))
        {
            WorldRoad.Instance?.Clear(index);
            former.Node.Destroy();
        }

        // Reached after the old figure is gone, so a team that has come home or has no path simply
        // stays off the map.
        if (player!.getTeamMoveData(index) is not { IsOut: true, PathData: { Path: { } path } route } || player.GetTeamInfoById(index) is not { } team)
            return;
        var agent = teams[index] = WorldFigures.Place(
            $"Character/WorldTeam{(int)team.TeamSoldierType}_{player.ForceId}", Node, $"Team{index}", Const.LAYER_SOLDIERS,
            isMounted: team.TeamSoldierType == SoldierType.SOLDIER_CAVALRY);
        agent.Speed = route.Mvspeed > 0 ? route.Mvspeed : Const.WorldWarTeamSpeed;
        // Subscribed before Restore, so that a draw raised during it reaches the road.
        agent.onDrawPath.Add((way, start, end, isVisible) => Draw(index, way, start, end, isVisible));
        agent.Restore(path, route.State);
    }

    private static void Draw(int team, IReadOnlyList<int> way, float start, float end, bool isVisible)
    {
        if (isVisible)
            WorldRoad.Instance?.Show(team, way, start, end, isTeam: true);
        else
            WorldRoad.Instance?.Clear(team);
    }
}
