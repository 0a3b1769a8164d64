using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using NetMsg;

namespace Hufu.LocalServer.World;

/// <summary>The march of a legion that rulers form from their teams. These servers let nobody form one, so none is ever on the roads.</summary>
internal static class LegionMarches
{
    /// <summary>As for a team that has never set out: no way, and the camp's city.</summary>
    [Answers(MessageId.ReqClusterRunPath)]
    private static ClusterRunPathAck Show(Player player, ReqClusterRunPath request) =>
        new() { ClusterId = request.ClusterId, CurCity = (int)player.Record.CampCityId };

    [Answers(MessageId.SetClusterRunPath)]
    private static void Order(Player player, SetClusterRunPath report) => throw new Refusal(ErrorCode.InvalidDispatchTeamId);
}
