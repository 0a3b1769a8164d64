/*
 * Builds the requests for the map, cities, the camp, teams, clusters and resource points, and
 * sends them to the game server. Except for reqForceResourceTroops, which passes its reply to a
 * callback, replies arrive through the handlers or listeners in NetManager, so these must be
 * registered before the reply is delivered. Id lists are copied into the message during the call,
 * and message objects from the caller are cloned, so the caller keeps ownership of its data.
 */
using NetMsg;
using Shareproto;

namespace Hufu.Game.Net;

/// <content>Requests for the world map, cities, the camp, teams, clusters (several teams that march together) and resource points.</content>
public static partial class NetHelper
{
    public static void reqRunPath() => send(MessageId.ReqRunPath);

    /// <summary>
    /// The path is cloned, so the caller can go on changing its own object while the message is
    /// being sent. A null path leaves the field unset, and only the state is sent.
    /// </summary>
    public static void setRunPath(RunState state, PathInfo? path) => send(MessageId.SetRunPath, new SetRunPath { State = state, Path = path?.Clone() });

    public static void arrivedCity(int cityId) => send(MessageId.ArrivedCity, new ArrivedCity { CityId = cityId });

    /// <summary>
    /// Numbers turns null into an empty sequence, so null and an empty list produce the same
    /// message. Otherwise the order is kept: [3, 8] is sent as 3, 8.
    /// </summary>
    public static void reqCityInfo(IEnumerable<int>? cityIds) => send(MessageId.ReqCityInfo, new ReqCityInfo { CityId = { Numbers(cityIds) } });

    /// <summary>Requests the state of all buildings in the camp.</summary>
    public static void reqCampState() =>
        send(MessageId.ReqCampState, new ReqCampState
        {
            Types_ = { Enum.GetValues<CampType>().Where(static type => type >= CampType.BaseCamp) },
        });

    public static void reqTeamInfo() => send(MessageId.ReqTeamInfo);

    /// <param name="heroUids">Ids of the heroes, one for each place in the team; 0 for an empty place.</param>
    public static void reqSetTeam(int teamPosition, IEnumerable<long> heroUids) =>
        send(MessageId.ReqSetTeam, new ReqSetTeam { Pos = (uint)teamPosition, HeroId = { Uids(heroUids) } });

    public static void reqAllCluster() => send(MessageId.ReqAllCluster);

    public static void reqCreateCluster() => send(MessageId.ReqCreateCluster);

    /// <summary>
    /// Two positions are sent: teamPosition selects the player's team, and clusterPosition the
    /// place in the cluster. Both are int, so swapped arguments still compile.
    /// </summary>
    public static void reqJoinCluster(ulong clusterUid, int teamPosition, int clusterPosition) =>
        send(MessageId.ReqJoinCluster, new ReqJoinCluster { Uid = clusterUid, TeamPos = (uint)teamPosition, ClusterPos = (uint)clusterPosition });

    public static void reqSetClusterAttr(ulong clusterUid, bool isPublic) =>
        send(MessageId.ReqSetClusterAttr, new ReqSetClusterAttr { Uid = clusterUid, Pub = isPublic });

    public static void reqExitCluster(ulong clusterUid, int teamPosition) =>
        send(MessageId.ReqExitCluster, new ReqExitCluster { Uid = clusterUid, TeamPos = (uint)teamPosition });

    public static void reqTeamRunPath(int teamPosition) => send(MessageId.ReqTeamRunPath, new ReqTeamRunPath { Position = (uint)teamPosition });

    /// <summary>
    /// Like setRunPath, but for one team. A null path leaves the field unset, so the message then
    /// contains only the position.
    /// </summary>
    public static void setTeamRunPath(int teamPosition, RunPathAck? path) =>
        send(MessageId.SetTeamRunPath, new SetTeamRunPath { Position = (uint)teamPosition, Path = path?.Clone() });

    public static void reqResourceInfo() => send(MessageId.ReqResourceInfo);

    /// <summary>
    /// Wraps the id in a list with one entry and calls the overload for several points, so both
    /// build the same message.
    /// </summary>
    public static void reqResourceDetailInfo(ulong pointUid) => reqResourceDetailInfo([pointUid]);

    /// <summary>
    /// The ids are already ulong and are added directly, without a helper that replaces null. The
    /// sequence must therefore not be null; an empty one gives an empty list.
    /// </summary>
    public static void reqResourceDetailInfo(IEnumerable<ulong> pointUids) =>
        send(MessageId.ReqResourceDetailInfo, new ReqResourceDetailInfo { Uid = { pointUids } });

    public static void reqClusterRunPath(ulong clusterUid) => send(MessageId.ReqClusterRunPath, new ReqClusterRunPath { ClusterId = clusterUid });

    public static void reqRecoverTeamSoldiers(int teamPosition) =>
        send(MessageId.ReqRecoverTeamSoldiers, new ReqRecoverTeamSoldiers { TeamPos = (uint)teamPosition });

    public static void reqForceResourceDetailInfo(ulong pointUid) => reqForceResourceDetailInfo([pointUid]);

    public static void reqForceResourceDetailInfo(IEnumerable<ulong> pointUids) =>
        send(MessageId.ReqForceResourceDetailInfo, new ReqForceResourceDetailInfo { Uid = { pointUids } });

    /// <summary>
    /// The call waits in a queue for its message type. Requests for attackers and defenders share
    /// that queue, so replies are assigned in the order of sending and not by point or side.
    /// </summary>
    public static void reqForceResourceTroops(ulong pointUid, bool isDefender, Action<NetRpc>? callback) =>
        Call(Game, MessageId.ReqForceResourceTroops, new ReqForceResourceTroops { Uid = pointUid, IsDefencer = isDefender }, callback);

    public static void reqForceResourceInfo() => send(MessageId.ReqForceResourceInfo);

    public static void reqOnlineUsers() => send(MessageId.ReqOnlineUsers);

    public static void reqSetTeamSoldierType(int teamPosition, int soldierType) =>
        send(MessageId.ReqSetTeamSoldierType, new ReqSetTeamSoldierType { Pos = (uint)teamPosition, SoldierType = (uint)soldierType });

    public static void reqSetClusterSoldierType(ulong clusterUid, int soldierType) =>
        send(MessageId.ReqSetClusterSoldierType, new ReqSetClusterSoldierType { ClusterId = clusterUid, SoldierType = (uint)soldierType });

    public static void reqCampBarrackSoldiers(int count) =>
        send(MessageId.ReqCampBarrackSoldiers, new ReqCampBarrackSoldiers { SoldiersNumber = (uint)count });

    public static void reqClearCampBarrackCD() => send(MessageId.ReqClearCampBarrackCD);

    /// <summary>
    /// The method has the same name as its parameter's type. This compiles because C# considers
    /// only types where a type is expected. The clone separates the message from the caller's
    /// object.
    /// </summary>
    public static void WorkAgentHeroSet(WorkAgentHeroSet request) => send(MessageId.WorkAgentHeroSet, request.Clone());
}
