using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Settings;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.World;

/// <summary>
/// Shows other players and their teams on the map. The teams follow the marches that the server reports, but the players' figures travel between
/// random cities.
/// </summary>
public sealed class WorldStrangers : WorldPart<WorldStrangers>
{
    private const float MAX_MODEL_VISIBLE_DISTANCE = 1200;
    private const float SecondsBetweenQuestions = 60;
    private const float RiderSpeed = 18;
    private const float TapWidth = 22;
    private const float TapHeight = 26;

    private readonly AgentPool playerPool = new();
    private readonly AgentPool teamPool = new();
    private readonly Dictionary<ulong, WorldAgent> players = [];
    private readonly Dictionary<long, WorldAgent> teams = [];

    private static WorldNamePanel? Names => WorldNamePanel.Instance;

    public WorldAgent? GetPlayerByUid(ulong userId) => players.GetValueOrDefault(userId);

    public WorldAgent? GetWorldTeamByUid(long teamId) => teams.GetValueOrDefault(teamId);

    /// <summary>Creates the figures for other players and their teams. Call this each time the map is loaded.</summary>
    public void ResetOnlinePool()
    {
        var limits = PlayerWorldModleVisibleDataTable.Instance;
        var limit = limits.getWorldModleVisibleDataByQuality((int)SettingManager.Instance.QualityPlanSetting) ?? limits.row(0);
        playerPool.Fill(limit.PlayerNum, () => Make("Character/WorldPlayer2New", "Stranger", Const.LAYER_PLAYER, OnPlayerMoveComplete));
        teamPool.Fill(limit.TeamNum, () => Make("Character/WorldWarTeam9", "StrangeTeam", Const.LAYER_SOLDIERS, OnTeamMoveComplete));
        World.ResetWorldTeamPool();
    }

    /// <summary>Shows other players and their teams, and adds those that the server reports later. Call this again after a reconnect.</summary>
    public void Begin()
    {
        StartFollowing();
        GenerateDummyPlayers();
        GenerateDummyTeams();
    }

    public void End() => StopFollowing();

    /// <summary>Moves the camera to a figure and opens the page of its player or team.</summary>
    /// <returns>False if the figure belongs to no other player. The caller then checks what else is at the place that the player tapped.</returns>
    public static bool OnClick(WorldAgent agent)
    {
        if (agent.UserData is FriendInfo user)
            Util.MoveToTargetPosition(agent.Position, () => MenuHelper.ShowPlayerInfoPage(user.UserId));
        else if (agent.UserData is OnlineWorldTeamData team)
            Util.MoveToTargetPosition(agent.Position, () => MenuManager.Instance.showPage(Const.Menu.PAGE_TEAM_INFO_UI, team));
        else
            return false;
        return true;
    }

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnOnlineUserChanged, GenerateDummyPlayers);
        on.Hear(World.OnOnlineWorldTeamChanged, GenerateDummyTeams);
        on.Every(SecondsBetweenQuestions, AskForMore);
    }

    protected override void OnUpdate()
    {
        if (WorldCameraController.Instance?.WorldCamera is not { IsRunning: true } camera)
            return;
        foreach (var agent in players.Values)
            Cull(agent, camera);
        foreach (var agent in teams.Values)
            Cull(agent, camera);
    }

    private static void AskForMore()
    {
        if (NetManager.Instance.GetConnection(Const.Server.OnlineServer) is not { IsConnected: true })
            return;
        if (!Player.HasOnlineUser)
            NetHelper.reqOnlineUsers();
        if (!World.HasOnlineWorldTeam)
            NetHelper.send(MessageId.ReqOnlineUserTeams);
    }

    private static void Cull(WorldAgent agent, Camera camera)
    {
        var isSeen = camera.ToViewport(agent.Position) is { X: >= 0 and <= 1, Y: >= 0 and <= 1, Z: > 0 }
            && Vector3.DistanceSquared(camera.Node.Position, agent.Position) < MAX_MODEL_VISIBLE_DISTANCE * MAX_MODEL_VISIBLE_DISTANCE;
        var holder = agent.LandModel!.Parent!;
        if (holder.Active != isSeen)
        {
            holder.Active = isSeen;
            if (isSeen)
                agent.ResumeAnimate();
        }

        Names?.SetTravellerNameVisible(agent, isSeen);
    }

    private WorldAgent Make(string model, string name, int layer, Action<WorldAgent> arrived)
    {
        var agent = WorldFigures.Place(model, Node, name, layer);
        WorldFigures.LetTap(agent.LandModel!.Parent!, TapWidth, TapHeight);
        agent.Speed = RiderSpeed;
        agent.onMoveComplete.Add(arrived);
        return agent;
    }

    /// <summary>
    /// Adds other online players to the map. Takes a figure from the pool for each of them, but leaves about half of the pool for players whom the
    /// server reports later.
    /// </summary>
    private void GenerateDummyPlayers()
    {
        for (var i = 0; i < playerPool.Count && Player.TakeOnlineUser() is { } user; i++)
        {
            if (players.ContainsKey(user.UserId))
                continue;
            var agent = players[user.UserId] = playerPool.Take();
            agent.UserData = user;
            WorldFigures.Redress(agent, WorldFigures.OfForce("Character/WorldPlayer2New", (int)user.Force, "Character/WorldPlayer2New"));
            Names?.InitPlayerName(agent, user.Name, (int)user.Force);
            RandomWay.Send(agent, isNew: true);
        }
    }

    private void GenerateDummyTeams()
    {
        for (var i = 0; i < teamPool.Count && World.GetOnlineWorldTeam() is { } team; i++)
        {
            if (teams.ContainsKey(team.TeamId))
                continue;
            var agent = teams[team.TeamId] = teamPool.Take();
            agent.UserData = team;
            agent.Speed = team.MoveSpeed;
            WorldFigures.Redress(agent, WorldFigures.OfForce("Character/WorldWarTeam9", (int)team.UserInfo.Force, "Character/WorldWarTeam9"));
            agent.SetPosition(team.CurrentPath, team.RoadPercent);
            Names?.UpdateWorldTeamName(team, agent);
            agent.MoveTo(team.WayPoints, team.EndPercent);
        }
    }

    private void OnPlayerMoveComplete(WorldAgent agent)
    {
        players.Remove(((FriendInfo)agent.UserData!).UserId);
        Names?.RemoveTravellerName(agent);
        playerPool.Return(agent);
        GenerateDummyPlayers();
    }

    private void OnTeamMoveComplete(WorldAgent agent)
    {
        var id = ((OnlineWorldTeamData)agent.UserData!).TeamId;
        teams.Remove(id);
        World.RemoveMoveWorldTeamData(id);
        Names?.RemoveTravellerName(agent);
        teamPool.Return(agent);
        GenerateDummyTeams();
    }
}
