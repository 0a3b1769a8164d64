using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using NetMsg;

namespace Hufu.LocalServer.World;

/// <summary>
/// Answers requests about the marches of legions. A legion is an army that several players form together. These servers don't support legions, so
/// none ever marches.
/// </summary>
internal static class LegionMarches
{
    /// <summary>
    /// Always replies that the legion isn't marching and is in the city of the player's camp, because these servers don't support legions.
    /// </summary>
    [Answers(MessageId.ReqClusterRunPath)]
    private static ClusterRunPathAck Show(Player player, ReqClusterRunPath request) =>
        new() { ClusterId = request.ClusterId, CurCity = (int)player.Record.CampCityId };

    [Answers(MessageId.SetClusterRunPath)]
    private static void Order(Player player, SetClusterRunPath report) => throw new Refusal(ErrorCode.InvalidDispatchTeamId);
}
