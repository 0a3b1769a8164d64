using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Protocol;
using NetMsg;
using Shareproto;

namespace Hufu.Game.State;

/// <content>Where the player, the teams and the legion march.</content>
public sealed partial class PlayerData
{
    /// <summary>Tells the team whose route changed.</summary>
    public Notice<int> OnTeamRunPathChanged { get; } = new();

    /// <summary>Tells the team that has begun to fight beside its road.</summary>
    public Notice<int> OnTeamFights { get; } = new();

    public Notice OnLegionRunPathChanged { get; } = new();

    /// <summary>The player's own route as the server last told it.</summary>
    public RunPathAck? PlayerPath { get; private set; }

    /// <summary>What the world's scene has noted of its traffic when it was left.</summary>
    public object? WorldAgentCache { get; set; }

    /// <summary>The march of each team; empty places until the server has told them.</summary>
    public MoveData?[] TeamMoveData { get; } = new MoveData?[TeamNumber];

    public MoveData LegionMoveData { get; } = new();

    /// <summary>The first route of a team has come.</summary>
    public bool ReqTeamRunPath { get; private set; }

    /// <summary>The first route of the legion has come.</summary>
    public bool ReqClusterRunPath { get; private set; }

    public MoveData? getTeamMoveData(int index) => TeamMoveData.ElementAtOrDefault(index);

    /// <summary>A team of his stands at a war of countries.</summary>
    public bool HasTeamAt(ulong worldWar) => Array.Exists(TeamMoveData, march => march?.isArriveTarget(TargetType.TARGET_WORLD_WAR, worldWar) == true);

    /// <summary>A team of his stands at a war of countries, or marches there.</summary>
    public bool HasTeamFor(ulong worldWar) => Array.Exists(TeamMoveData, march => march is { IsOut: true } && march.hasTarget(TargetType.TARGET_WORLD_WAR, worldWar));

    /// <summary>Puts all teams into the camp's city.</summary>
    public void SetTeamMoveDataCityId()
    {
        foreach (var move in TeamMoveData)
            move?.CurrentCityId = CampCityId;
    }

    /// <summary>Asks for the player's own route; the callback comes whether or not there is an answer to use.</summary>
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
