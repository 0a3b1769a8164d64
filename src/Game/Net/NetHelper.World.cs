/*
 * Sends movement, camp, team and cluster requests, naming a team by its position and a cluster or
 * resource point by its uid. Path and agent messages that the caller hands in are cloned first, so
 * the request never shares an object that the game may go on changing. Requests about a single
 * resource point are forwarded to the overload for several, which builds the message.
 * reqForceResourceTroops alone takes a callback; the other methods give the caller no result.
 */
using NetMsg;
using Shareproto;
using Type = NetMsg.MessageType.Type;

namespace Hufu.Game.Net;

/// <content>The world map, cities, the camp, teams, clusters and resource points.</content>
public static partial class NetHelper
{
    public static void reqRunPath() => send(Type.ReqRunPath);

    /// <summary>
    /// A null path leaves the Path field unset, so a state can be sent without one.
    /// </summary>
    public static void setRunPath(RunState state, PathInfo? path) => send(Type.SetRunPath, new SetRunPath { State = state, Path = path?.Clone() });

    public static void arrivedCity(int cityId) => send(Type.ArrivedCity, new ArrivedCity { CityId = cityId });

    public static void reqCityInfo(IEnumerable<int>? cityIds) => send(Type.ReqCityInfo, new ReqCityInfo { CityId = { Numbers(cityIds) } });

    /// <summary>Asks for all buildings of the camp.</summary>
    public static void reqCampState() =>
        send(Type.ReqCampState, new ReqCampState
        {
            Types_ = { Enum.GetValues<CampType>().Where(static type => type >= CampType.BaseCamp) },
        });

    public static void reqTeamInfo() => send(Type.ReqTeamInfo);

    /// <param name="heroUids">One for every place of the team, 0 for an empty one.</param>
    public static void reqSetTeam(int teamPosition, IEnumerable<long> heroUids) =>
        send(Type.ReqSetTeam, new ReqSetTeam { Pos = (uint)teamPosition, HeroId = { Uids(heroUids) } });

    public static void reqAllCluster() => send(Type.ReqAllCluster);

    public static void reqCreateCluster() => send(Type.ReqCreateCluster);

    /// <summary>
    /// The two positions are both int, so swapping them compiles: the first is the team's own
    /// position, the second the place in the cluster.
    /// </summary>
    public static void reqJoinCluster(ulong clusterUid, int teamPosition, int clusterPosition) =>
        send(Type.ReqJoinCluster, new ReqJoinCluster { Uid = clusterUid, TeamPos = (uint)teamPosition, ClusterPos = (uint)clusterPosition });

    public static void reqSetClusterAttr(ulong clusterUid, bool isPublic) =>
        send(Type.ReqSetClusterAttr, new ReqSetClusterAttr { Uid = clusterUid, Pub = isPublic });

    public static void reqExitCluster(ulong clusterUid, int teamPosition) =>
        send(Type.ReqExitCluster, new ReqExitCluster { Uid = clusterUid, TeamPos = (uint)teamPosition });

    public static void reqTeamRunPath(int teamPosition) => send(Type.ReqTeamRunPath, new ReqTeamRunPath { Position = (uint)teamPosition });

    /// <summary>
    /// The path has the type RunPathAck here, not PathInfo as in setRunPath. It is copied too, and
    /// null leaves the field unset.
    /// </summary>
    public static void setTeamRunPath(int teamPosition, RunPathAck? path) =>
        send(Type.SetTeamRunPath, new SetTeamRunPath { Position = (uint)teamPosition, Path = path?.Clone() });

    public static void reqResourceInfo() => send(Type.ReqResourceInfo);

    /// <summary>
    /// The brackets make a sequence of one uid, which picks the overload below; a lone ulong would
    /// call this method again without end.
    /// </summary>
    public static void reqResourceDetailInfo(ulong pointUid) => reqResourceDetailInfo([pointUid]);

    /// <summary>
    /// The uids are copied into the message at once. The sequence must not be null, because a
    /// repeated protobuf field throws on it.
    /// </summary>
    public static void reqResourceDetailInfo(IEnumerable<ulong> pointUids) =>
        send(Type.ReqResourceDetailInfo, new ReqResourceDetailInfo { Uid = { pointUids } });

    public static void reqClusterRunPath(ulong clusterUid) => send(Type.ReqClusterRunPath, new ReqClusterRunPath { ClusterId = clusterUid });

    public static void reqRecoverTeamSoldiers(int teamPosition) =>
        send(Type.ReqRecoverTeamSoldiers, new ReqRecoverTeamSoldiers { TeamPos = (uint)teamPosition });

    public static void reqForceResourceDetailInfo(ulong pointUid) => reqForceResourceDetailInfo([pointUid]);

    /// <summary>
    /// Follows the same rules as reqResourceDetailInfo but sends a different message type, so the
    /// two can't stand in for each other.
    /// </summary>
    public static void reqForceResourceDetailInfo(IEnumerable<ulong> pointUids) =>
        send(Type.ReqForceResourceDetailInfo, new ReqForceResourceDetailInfo { Uid = { pointUids } });

    /// <summary>
    /// The flag chooses which side's troops are asked for: true for the defenders.
    /// </summary>
    public static void reqForceResourceTroops(ulong pointUid, bool isDefender, Action<NetRpc>? callback) =>
        Call(Game, Type.ReqForceResourceTroops, new ReqForceResourceTroops { Uid = pointUid, IsDefencer = isDefender }, callback);

    public static void reqForceResourceInfo() => send(Type.ReqForceResourceInfo);

    public static void reqOnlineUsers() => send(Type.ReqOnlineUsers);

    public static void reqSetTeamSoldierType(int teamPosition, int soldierType) =>
        send(Type.ReqSetTeamSoldierType, new ReqSetTeamSoldierType { Pos = (uint)teamPosition, SoldierType = (uint)soldierType });

    /// <summary>
    /// The counterpart of reqSetTeamSoldierType for a whole cluster, which is named by its uid
    /// instead of a position.
    /// </summary>
    public static void reqSetClusterSoldierType(ulong clusterUid, int soldierType) =>
        send(Type.ReqSetClusterSoldierType, new ReqSetClusterSoldierType { ClusterId = clusterUid, SoldierType = (uint)soldierType });

    public static void reqCampBarrackSoldiers(int count) =>
        send(Type.ReqCampBarrackSoldiers, new ReqCampBarrackSoldiers { SoldiersNumber = (uint)count });

    public static void reqClearCampBarrackCD() => send(Type.ReqClearCampBarrackCD);

    /// <summary>
    /// The caller fills the message itself, and it must not be null, since Clone is called on it.
    /// Method, message class and enum member share one name; the compiler tells them apart by where
    /// the name stands.
    /// </summary>
    public static void WorkAgentHeroSet(WorkAgentHeroSet request) => send(Type.WorkAgentHeroSet, request.Clone());
}
