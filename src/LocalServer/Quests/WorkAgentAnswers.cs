using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Quests;

/// <summary>Answers about work that advisers do for a ruler. None has been hired yet.</summary>
internal static class WorkAgentAnswers
{
    [Answers(MessageId.WorkAgentFieldInfo)]
    public static WorkAgentFieldInfo Fields(Player player) =>
        new() { Infos = { player.Realm.Tables.Get<WorkAgentFieldTable>().filter(field => field.RechargeId == 0).Select(field => new WorkAgentFieldItem { Pos = (uint)field.Pos }) } };

    /// <summary>A team without a job is answered with an empty one.</summary>
    [Answers(MessageId.WorkAgentEventOneReq)]
    public static Shareproto.WorkAgentEvent Job(Player player) => new();

    [Answers(MessageId.WorkAgentDeleteReq, IsAwaited = true)]
    public static void Dismiss(Player player) => throw new Refusal(ErrorCode.WorkAgentNotFind);

    [Answers(MessageId.WorkAgentEventAllReq)]
    public static WorkAgentEventAllAck Jobs(Player player) => new();
}
