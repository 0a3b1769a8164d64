using System.Numerics;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Shareproto;

namespace Hufu.Game.Core;

/// <summary>Finds the positions of the player's teams on the world map, and orders teams to return.</summary>
public static class TeamPositions
{
    extension(Util)
    {
        /// <summary>
        /// Returns the position of a team on the world map. Returns null if the position is unknown, for example while no world is loaded.
        /// </summary>
        /// <param name="teamIndex">Number of the team. -1 for the player's group of teams that march together.</param>
        public static Vector3? GetPosition(MoveData march, int teamIndex = -1)
        {
            if (WorldPathManager.Instance is not { } roads)
                return null;
            if (!march.IsOut)
                return WorldPathManager.PlaceOfCity(march.CurrentCityId);
            if (march is { IsArrive: true, PathData.Path.RunTarget: RunTargetType.RunToWorldWar }
                && WorldManager.Instance?.GetWorldWarShowTeam(march.TargetWorldWarId) is { } army)
            {
                return army.targetPosition;
            }

            var markers = WorldWarTeamManager.Instance;
            if ((teamIndex < 0 ? markers?.Legion : markers?.TeamList.GetValueOrDefault(teamIndex)) is { } figure)
                return figure.Position;
            if (march.PathData.Path is not { } path || roads.GetPath((int)path.CurPath) is not { } road)
                return null;
            var behind = path.WayPoint.LastOrDefault(waypoint => waypoint == road.StartPointId || waypoint == road.EndPointId);
            if (path.WayPoint.ElementAtOrDefault((int)path.CurWayPointInd) is var passed && (passed == road.StartPointId || passed == road.EndPointId))
                behind = passed;
            return road.GetPositionOnPath(behind == road.EndPointId ? 1 - path.CurPer : path.CurPer);
        }

        /// <summary>
        /// Orders a team to return to the camp, and then calls <paramref name="callback"/>. If the team can't return, tells the player why instead.
        /// </summary>
        public static void TeamGoToCampCity(int index, Action? callback = null)
        {
            if (PlayerData.Instance is not { } player || index >= player.TeamMoveData.Length)
                return;
            if (player.getTeamMoveData(index) is not { CurrentCityId: < 1 })
            {
                Tip.Say("LOC_UI_TEAM_BACK_TIP");
            }
            else if (!Util.MayRecall(index))
            {
                Tip.Say("LOC_UI_TEAM_BACK_TIP_1");
            }
            else
            {
                WorldWarTeamManager.Instance?.GoBackToCampCity(index);
                callback?.Invoke();
            }
        }
    }
}
