/*
 * Builds the requests for world wars and mini wars and chooses the server for each. Entering a war
 * and acting in its scene go to the battle server, while lists, applications, team setup and the
 * detail log go to the game server. The battle slot must be connected before reqEnterWorldWar is
 * called, because NetManager drops messages to an unconnected server without an error. Methods
 * with a callback are queued by message type and answered in the order of sending; other replies
 * reach the registered handlers or listeners.
 */
using NetMsg;

namespace Hufu.Game.Net;

/// <content>Requests for world wars and mini wars. Requests from within a war scene are sent to the battle server.</content>
public static partial class NetHelper
{
    public static void reqWorldWar() => send(MessageId.ReqWorldWar);

    public static void reqWorldWarTopList(ulong warId, int userId, int type) =>
        send(MessageId.ReqWorldWarTopList, new ReqWorldWarTopList { Id = warId, Userid = (uint)userId, Type = (uint)type });

    /// <summary>
    /// Goes to the game server, so it also works without a battle connection. reqWorldWarStatus, in
    /// contrast, needs that connection.
    /// </summary>
    public static void reqWorldWarInfo(ulong warId) => send(MessageId.ReqWorldWarInfo, new ReqWorldWarInfo { WorldWarId = warId });

    /// <summary>
    /// The first request here that uses the battle connection. That connection is separate from the
    /// one to the game server, and this message carries the player id and session along with the
    /// war id. A null session is sent as an empty string, because protobuf string properties reject
    /// null.
    /// </summary>
    public static void reqEnterWorldWar(ulong warId, int playerId, string? session) =>
        sendToBattle(MessageId.ReqEnterWorldWar, new ReqEnterWorldWar { WorldWarId = warId, Userid = (uint)playerId, Session = session ?? "" });

    public static void reqWorldWarStatus(ulong warId) =>
        sendToBattle(MessageId.ReqAllWorldWarStatus, new ReqAllWorldWarStatus { WorldWarId = warId });

    /// <summary>
    /// The blocks are sent in the order given, so [4, 5, 9] stays 4, 5, 9. Null is treated like an
    /// empty path: the message is still sent, with no blocks in it.
    /// </summary>
    public static void reqWorldWarMove(ulong warId, int agentId, IEnumerable<int>? blockIds) =>
        sendToBattle(MessageId.ReqWorldWarMove, new ReqWorldWarMove { WorldWarId = warId, AgentId = (uint)agentId, Path = { Numbers(blockIds) } });

    public static void reqWorldWarDefence(ulong warId, int agentId) =>
        sendToBattle(MessageId.ReqWorldWarDefence, new ReqWorldWarDefence { WorldWarId = warId, AgentId = (uint)agentId });

    /// <summary>
    /// Differs from reqWorldWarDefence in naming a block. The two use different message types, so
    /// their replies can be handled separately.
    /// </summary>
    public static void reqWorldWarDefenceTarget(ulong warId, int agentId, int blockId) =>
        sendToBattle(MessageId.ReqWorldWarDefenceTarget, new ReqWorldWarDefenceTarget
        {
            WorldWarId = warId,
            AgentId = (uint)agentId,
            BlockId = (uint)blockId,
        });

    /// <summary>
    /// The callback runs only when the reply is delivered. If HangUp is called for the battle
    /// server or all connections are closed before that, NetManager drops the queued call. Code
    /// that must run after leaving shouldn't rely on the callback alone.
    /// </summary>
    public static void reqLeaveWorldWar(ulong warId, Action<NetRpc>? callback) =>
        Call(Battle, MessageId.ReqLeaveWorldWar, new ReqLeaveWorldWar { WorldWarId = warId }, callback);

    public static void reqWorldWarVSBattleStatus(ulong warId) =>
        sendToBattle(MessageId.ReqAllWorldWarVSBattleStatus, new ReqAllWorldWarVSBattleStatus { WorldWarId = warId });

    /// <summary>
    /// Only the next message of this type completes the call. Later messages of the same type go to
    /// the handler or listeners, unless another call is waiting.
    /// </summary>
    public static void reqWorldWarVSBattleWatch(ulong warId, Action<NetRpc>? callback) =>
        Call(Battle, MessageId.ReqWorldWarVSBattleWatch, new ReqWorldWarVSBattleWatch { WorldWarId = warId }, callback);

    public static void reqWorldWarBlockAgents(ulong warId, int blockId) =>
        sendToBattle(MessageId.ReqWorldWarBlockAgents, new ReqWorldWarBlockAgents { WorldWarId = warId, BlockId = (uint)blockId });

    /// <summary>
    /// Names both the block and the agent to attack. The target id is already unsigned, as in the
    /// message, while the attacker's id and the block are cast from int and must not be negative.
    /// </summary>
    public static void reqWorldWarAttack(ulong warId, int agentId, int blockId, uint targetAgentId, Action<NetRpc>? callback) =>
        Call(Battle, MessageId.ReqWorldWarAttack, new ReqWorldWarAttack
        {
            WorldWarId = warId,
            AgentId = (uint)agentId,
            BlockId = (uint)blockId,
            TargetAgentId = targetAgentId,
        }, callback);

    public static void reqWorldWarCartLoad(ulong warId, int agentId) =>
        sendToBattle(MessageId.ReqWorldWarCartLoad, new ReqWorldWarCartLoad { WorldWarId = warId, AgentId = (uint)agentId });

    public static void reqWorldWarCartUnload(ulong warId, int agentId) =>
        sendToBattle(MessageId.ReqWorldWarCartUnload, new ReqWorldWarCartUnload { WorldWarId = warId, AgentId = (uint)agentId });

    /// <summary>
    /// Asks for the carts of the whole war, so no agent is given. Loading and unloading concern one
    /// agent and report through handlers or listeners instead of a callback.
    /// </summary>
    public static void reqWorldWarCartList(ulong warId, Action<NetRpc>? callback) =>
        Call(Battle, MessageId.ReqWorldWarCartList, new ReqWorldWarCartList { WorldWarId = warId }, callback);

    /// <summary>
    /// Provisions and soldiers are recovered by two separate message types with the same three
    /// fields. A change to the parameters of one usually has to be made in the other too.
    /// </summary>
    public static void reqWorldWarSceneRecoverProvisions(ulong warId, int agentId, bool useGold) =>
        sendToBattle(MessageId.ReqWorldWarSceneRecoverProvisions, new ReqWorldWarSceneRecoverProvisions
        {
            WorldWarId = warId,
            AgentId = (uint)agentId,
            UseGold = useGold,
        });

    public static void reqWorldWarSceneRecoverSoldiers(ulong warId, int agentId, bool useGold) =>
        sendToBattle(MessageId.ReqWorldWarSceneRecoverSoldiers, new ReqWorldWarSceneRecoverSoldiers
        {
            WorldWarId = warId,
            AgentId = (uint)agentId,
            UseGold = useGold,
        });

    /// <summary>
    /// Sent without a body or war id, and to the game server, so it doesn't depend on the battle
    /// connection.
    /// </summary>
    public static void reqGetWorldWarDetailLog() => send(MessageId.CSGetWorldWarDetailLog);

    /// <param name="heroUids">Ids of the heroes, one for each place in the team; 0 for an empty place.</param>
    public static void reqSetMiniWorldWarTeam(int teamIndex, int soldierType, IEnumerable<long> heroUids) =>
        send(MessageId.CSLittleWarTeamSet, new LittleWarTeam { Idx = (uint)teamIndex, Type = (uint)soldierType, Huid = { Uids(heroUids) } });

    /// <summary>
    /// The six leading parameters are all int, so the compiler can't detect swapped forces or
    /// cities; named arguments help here. The percentage is sent unscaled: 12.5 goes out as 12.5.
    /// </summary>
    public static void reqAddWorldWarApplication(
        int force1, int force2, int city1, int city2, int warType, int path, float percent, Action<NetRpc>? callback) =>
        Call(Game, MessageId.ReqAddWorldWarApplication, new ReqAddWorldWarApplication
        {
            Force1 = (uint)force1,
            Force2 = (uint)force2,
            City1 = (uint)city1,
            City2 = (uint)city2,
            Type = (uint)warType,
            Path = (uint)path,
            Percent = percent,
        }, callback);

    /// <summary>
    /// Identifies the application by its force alone. The cities and war type given to
    /// reqAddWorldWarApplication aren't repeated.
    /// </summary>
    public static void reqRemoveWorldWarApplication(int force, Action<NetRpc>? callback) =>
        Call(Game, MessageId.ReqRemoveWorldWarApplication, new ReqRemoveWorldWarApplication { Force = (uint)force }, callback);

    public static void reqWorldWarApplication() => send(MessageId.ReqWorldWarApplication);

    /// <summary>
    /// Takes the values of an application plus a time and a length. These two come before the
    /// percentage in the parameter list, so a call copied from reqAddWorldWarApplication must be
    /// adapted with care.
    /// </summary>
    public static void reqAddWorldWarPrepare(
        int force1, int force2, int city1, int city2, int warType, int path, int time, int length, float percent, Action<NetRpc>? callback) =>
        Call(Game, MessageId.ReqAddWorldWarPrepare, new ReqAddWorldWarPrepare
        {
            Force1 = (uint)force1,
            Force2 = (uint)force2,
            City1 = (uint)city1,
            City2 = (uint)city2,
            Type = (uint)warType,
            Path = (uint)path,
            Percent = percent,
            Time = (uint)time,
            Length = (uint)length,
        }, callback);

    /// <summary>
    /// Provisions and soldiers travel in one message. To add only one of them, pass 0 for the
    /// other. Negative amounts can't be expressed, because both fields are unsigned.
    /// </summary>
    public static void reqAddCityResource(int cityId, int provisions, int soldiers) =>
        send(MessageId.ReqAddCityResource, new ReqAddCityResource { Id = (uint)cityId, Provisions = (uint)provisions, Soldiers = (uint)soldiers });
}
