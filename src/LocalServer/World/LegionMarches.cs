using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using NetMsg;

namespace Hufu.LocalServer.World;

/// <summary>
/// Answers requests about marches of legions, which several rulers form together. These servers don't support legions, so there are no such marches.
/// </summary>
internal static class LegionMarches
{
    /// <summary>
    /// These servers have no marches of legions, so this always reports a legion at home: no route, and the city of the ruler's camp.
    /// </summary>
    [Answers(MessageId.ReqClusterRunPath)]
    private static ClusterRunPathAck Show(Player player, ReqClusterRunPath request) =>
        new() { ClusterId = request.ClusterId, CurCity = (int)player.Record.CampCityId };

    [Answers(MessageId.SetClusterRunPath)]
    private static void Order(Player player, SetClusterRunPath report) => throw new Refusal(ErrorCode.InvalidDispatchTeamId);
}
