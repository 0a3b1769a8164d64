using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Protocol;
using NetMsg;
using Shareproto;

namespace Hufu.Game.State;

/// <content>The positions and routes of the player's figure and teams on the world map. Teams that march together are called a cluster.</content>
public sealed partial class PlayerData
{
    /// <summary>Raised when a team's route has changed, and when a team has arrived. Handlers receive the index of the team.</summary>
    public Notice<int> OnTeamRunPathChanged { get; } = new();

    /// <summary>
    /// Raised when one of the player's teams has started a battle during a patrol at a border. Handlers receive the index of the team.
    /// </summary>
    public Notice<int> OnTeamFights { get; } = new();

    public Notice OnLegionRunPathChanged { get; } = new();

    /// <summary>The route of the player's own figure, as the server last sent it.</summary>
    public RunPathAck? PlayerPath { get; private set; }

    /// <summary>
    /// The positions and routes of the traders on the world map when the player left the map. The traders continue from there when the player comes
    /// back. The value is a <c>WorldManager.CacheData</c>.
    /// </summary>
    public object? WorldAgentCache { get; set; }

    /// <summary>The position and the route of each team. An element is null until the server has sent it.</summary>
    public MoveData?[] TeamMoveData { get; } = new MoveData?[TeamNumber];

    public MoveData LegionMoveData { get; } = new();

    /// <summary>Whether the server has sent the route of at least one team.</summary>
    public bool ReqTeamRunPath { get; private set; }

    /// <summary>Whether the server has sent the route of the player's cluster, which is a group of teams that march together.</summary>
    public bool ReqClusterRunPath { get; private set; }

    public MoveData? getTeamMoveData(int index) => TeamMoveData.ElementAtOrDefault(index);

    /// <summary>Returns whether one of the player's teams has arrived at this world war.</summary>
    public bool HasTeamAt(ulong worldWar) => Array.Exists(TeamMoveData, march => march?.isArriveTarget(TargetType.TARGET_WORLD_WAR, worldWar) == true);

    /// <summary>Returns whether one of the player's teams has arrived at this world war or is marching there.</summary>
    public bool HasTeamFor(ulong worldWar) => Array.Exists(TeamMoveData, march => march is { IsOut: true } && march.hasTarget(TargetType.TARGET_WORLD_WAR, worldWar));

    /// <summary>Sets the position of all teams to the city where the player's camp is.</summary>
    public void SetTeamMoveDataCityId()
    {
        foreach (var move in TeamMoveData)
            move?.CurrentCityId = CampCityId;
    }

    /// <summary>Requests the route of the player's own figure. Calls <paramref name="callback"/> even if the request fails.</summary>
    public void RefreshPlayerPath(Action? callback) => NetHelper.send(NetRpc.Create(MessageId.ReqRunPath, null, (NetMessage answer) =>
    {
        PlayerPath = Util.BodyOf<RunPathAck>(answer) ?? PlayerPath;
        callback?.Invoke();
    }));

    private void OnTeamRunPathAck(NetMessage message)
    {
        if (message.Error == ErrorCode.NoError)
            TakeTeamRoute(message.GetData<TeamRunPathAck>()!);
        ReqTeamRunPath = true;
    }

    private void TakeTeamRoute(TeamRunPathAck info)
    {
        if (info.Position >= TeamNumber)
            return;
        var team = (int)info.Position;
        var move = TeamMoveData[team] ??= new MoveData();
        move.RestartMoveTime();
        if (info.Path == null)
            move.CurrentCityId = CampCityId;
        else
            move.TakeRoute(info.Path, info.CurCity == 0 ? CurrentCityId : info.CurCity);
        OnTeamRunPathChanged.Raise(team);
        OnTeamInfoChanged.Raise(team);
    }

    private void OnTeamArrivedTarAck(NetMessage message)
    {
        if (message.Error != ErrorCode.NoError)
            return;
        var info = message.GetData<TeamArrivedTarAck>()!;
        var team = (int)info.Position;
        if (getTeamMoveData(team) is not { } move)
            return;
        if (info.Path != null)
            move.TakeArrival(info.Path);
        OnTeamRunPathChanged.Raise(team);
        OnTeamInfoChanged.Raise(team);
    }

    private void OnLegionRunPathAck(NetMessage message)
    {
        if (Util.BodyOf<ClusterRunPathAck>(message) is { } info)
        {
            if (info.Path == null)
                LegionMoveData.CurrentCityId = info.CurCity;
            else
                LegionMoveData.TakeRoute(info.Path, info.CurCity);
        }

        OnLegionRunPathChanged.Raise();
        ReqClusterRunPath = true;
    }

    private void OnLegionArrivedTarAck(NetMessage message)
    {
        if (Util.BodyOf<ClusterArrivedTarAck>(message) is not { } info)
            return;
        if (info.Path != null)
            LegionMoveData.TakeArrival(info.Path);
        OnLegionRunPathChanged.Raise();
    }
}
