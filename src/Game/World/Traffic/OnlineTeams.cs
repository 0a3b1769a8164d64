using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Settings;
using Hufu.Game.State;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.World;

/// <summary>
/// The marching teams of other players. They wait in a list until the map has room for them. Players with the highest rank come first.
/// </summary>
public static class OnlineTeams
{
    private static readonly List<OnlineWorldTeamData> waitingTeams = [];
    private static readonly List<OnlineWorldTeamData> movingTeams = [];
    private static readonly Notice changed = new();

    extension(WorldData world)
    {
        public Notice OnOnlineWorldTeamChanged => changed;

        /// <summary>Whether any teams wait to be shown on the map.</summary>
        public bool HasOnlineWorldTeam => waitingTeams.Count > 0;

        /// <summary>
        /// Removes the next team from the waiting list, and returns it with its current position. Skips teams that have already arrived. Returns null
        /// if no team is left.
        /// </summary>
        public OnlineWorldTeamData? GetOnlineWorldTeam()
        {
            while (waitingTeams.Count > 0)
            {
                var team = waitingTeams[^1];
                waitingTeams.RemoveAt(waitingTeams.Count - 1);
                team.CountCurrentPathData();
                if (team.IsReach)
                    continue;
                movingTeams.Add(team);
                return team;
            }

            return null;
        }

        /// <summary>
        /// Puts all teams that were shown on the map back into the list of teams that wait to be shown. Call this when the map has been loaded again.
        /// </summary>
        public void ResetWorldTeamPool()
        {
            waitingTeams.AddRange(movingTeams);
            movingTeams.Clear();
        }

        public void RemoveMoveWorldTeamData(long teamId)
        {
            for (var i = movingTeams.Count - 1; i >= 0; i--)
            {
                if (movingTeams[i].TeamId == teamId)
                    movingTeams.RemoveAt(i);
            }
        }

        public void onOnlineWorldTeamsAck(NetMessage message)
        {
            if (Util.BodyOf<OnlineUserTeamsAck>(message) is not { } reply || WorldPathManager.Instance == null)
                return;
            foreach (var info in reply.OnlineUserTeams)
            {
                if (info.Info?.UserId != Player.PlayerId && OnlineWorldTeamData.Of(info) is { } team)
                    waitingTeams.Add(team);
            }

            waitingTeams.Sort(static (a, b) => a.UserInfo.Rank.CompareTo(b.UserInfo.Rank));
            var limits = PlayerWorldModleVisibleDataTable.Instance;
            var limit = limits.getWorldModleVisibleDataByQuality((int)SettingManager.Instance.QualityPlanSetting) ?? limits.random();
            waitingTeams.RemoveRange(0, Math.Max(0, waitingTeams.Count - limit.TeamWaitingNum));
            changed.Raise();
        }
    }

    /// <summary>
    /// Removes all teams from the lists, and registers the handler for the server's messages about teams. Called before the player enters the game.
    /// </summary>
    internal static void Begin(WorldData world)
    {
        waitingTeams.Clear();
        movingTeams.Clear();
        Pushes.Take(MessageId.ReqOnlineUserTeams, world.onOnlineWorldTeamsAck);
    }
}
