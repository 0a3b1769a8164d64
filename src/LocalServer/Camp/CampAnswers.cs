/*
 * Turns camp requests into calls on CampYard, Barracks and Builders, which check the request, take
 * the payment and change the state. A request that they turn down leaves the handler as a Refusal,
 * so no reply is built. Handlers that change a building call Tell after the change and before they
 * return, so the pushed state already contains it.
 */
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using NetMsg;

namespace Hufu.LocalServer.Camp;

/// <summary>Answers requests about the buildings of the home camp.</summary>
internal static class CampAnswers
{
    [Answers(MessageId.ReqCampState)]
    public static CampStateAck Show(Player player, ReqCampState request) => new() { States = { request.Types_.Select(player.Get<CampYard>().Show) } };

    [Answers(MessageId.ReqLevelUpCamp)]
    public static LevelUpCampAck Raise(Player player, ReqLevelUpCamp request)
    {
        player.Get<CampYard>().StartRaising(request.Type);
        Tell(player, request.Type);
        return new LevelUpCampAck { Type = request.Type };
    }

    [Answers(MessageId.ReqClearCampCD)]
    public static ClearCampCDAck Finish(Player player, ReqClearCampCD request)
    {
        // No Tell is needed here, because FinishRaising ends with Advance, which pushes the state
        // of each building it changes.
        player.Get<CampYard>().FinishRaising(request.Type);
        return new ClearCampCDAck { Type = request.Type };
    }

    [Answers(MessageId.ReqGetCampOut)]
    public static GetCampOutAck Collect(Player player, ReqGetCampOut request)
    {
        var reply = new GetCampOutAck();
        foreach (var type in request.Type)
        {
            reply.Type.Add(type);
            // Type and Output are parallel lists: the amount at an index belongs to the type at
            // the same index. A store with less than one whole unit adds 0, which keeps them
            // aligned. Only the barracks use the request's ids.
            reply.Output.Add(type == CampType.BarrackCamp ? player.Get<Barracks>().Call(request.Ids) : player.Get<CampYard>().Collect(type));
            Tell(player, type);
        }
        return reply;
    }

    [Answers(MessageId.ReqCampFullOutput)]
    public static CampFullOutputAck Fill(Player player, ReqCampFullOutput request)
    {
        foreach (var type in request.Type)
        {
            // Each type uses its own free filling or one item. A type listed twice is refused the
            // second time, because its store is full by then.
            player.Get<CampYard>().Fill(type);
            Tell(player, type);
        }
        return new CampFullOutputAck { Type = { request.Type } };
    }

    [Answers(MessageId.ReqCampBarrackSoldiers)]
    public static CampBarrackSoldiersAck Train(Player player, ReqCampBarrackSoldiers request)
    {
        player.Get<Barracks>().Train(request.Id, request.SoldiersNumber);
        Tell(player, CampType.BarrackCamp);
        return new CampBarrackSoldiersAck { SoldiersNumber = request.SoldiersNumber, Id = request.Id };
    }

    [Answers(MessageId.ReqClearCampBarrackCD)]
    public static ClearCampBarrackCDAck HastenTraining(Player player, ReqClearCampBarrackCD request)
    {
        var ready = player.Get<Barracks>().Hasten(request.Ids);
        Tell(player, CampType.BarrackCamp);
        return new ClearCampBarrackCDAck { SoldiersNumber = ready, Ids = { request.Ids } };
    }

    [Answers(MessageId.ReqCampBarrackSoldierUnlock)]
    public static ReqCampBarrackSoldierUnlock OpenRoom(Player player, ReqCampBarrackSoldierUnlock request)
    {
        player.Get<Barracks>().Open(request.Id);
        Tell(player, CampType.BarrackCamp);
        return request;
    }

    /// <summary>
    /// Crews are hired in order: a player with the two free crews can only ask for 3, and then for
    /// 4.
    /// </summary>
    [Answers(MessageId.CSCampBuyBuildingUpgradePos, IsAwaited = true)]
    public static void HireBuilders(Player player, CSCampBuyBuildingUpgradePos request) => Builders.Hire(player, request.Pos);

    private static void Tell(Player player, CampType type) => player.Get<CampYard>().Tell(type);
}
