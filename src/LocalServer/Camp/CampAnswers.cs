using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using NetMsg;

namespace Hufu.LocalServer.Camp;

/// <summary>Answers about the home camp's houses.</summary>
internal static class CampAnswers
{
    [Answers(MessageId.ReqCampState)]
    public static CampStateAck Show(Player player, ReqCampState request) => new() { States = { request.Types_.Select(player.Camp.Show) } };

    [Answers(MessageId.ReqLevelUpCamp)]
    public static LevelUpCampAck Raise(Player player, ReqLevelUpCamp request)
    {
        player.Camp.StartRaising(request.Type);
        Tell(player, request.Type);
        return new LevelUpCampAck { Type = request.Type };
    }

    [Answers(MessageId.ReqClearCampCD)]
    public static ClearCampCDAck Finish(Player player, ReqClearCampCD request)
    {
        player.Camp.FinishRaising(request.Type);
        return new ClearCampCDAck { Type = request.Type };
    }

    [Answers(MessageId.ReqGetCampOut)]
    public static GetCampOutAck Collect(Player player, ReqGetCampOut request)
    {
        var reply = new GetCampOutAck();
        foreach (var type in request.Type)
        {
            reply.Type.Add(type);
            reply.Output.Add(type == CampType.BarrackCamp ? player.Camp.Barracks.Call(request.Ids) : player.Camp.Collect(type));
            Tell(player, type);
        }
        return reply;
    }

    [Answers(MessageId.ReqCampFullOutput)]
    public static CampFullOutputAck Fill(Player player, ReqCampFullOutput request)
    {
        foreach (var type in request.Type)
        {
            player.Camp.Fill(type);
            Tell(player, type);
        }
        return new CampFullOutputAck { Type = { request.Type } };
    }

    [Answers(MessageId.ReqCampBarrackSoldiers)]
    public static CampBarrackSoldiersAck Train(Player player, ReqCampBarrackSoldiers request)
    {
        player.Camp.Barracks.Train(request.Id, request.SoldiersNumber);
        Tell(player, CampType.BarrackCamp);
        return new CampBarrackSoldiersAck { SoldiersNumber = request.SoldiersNumber, Id = request.Id };
    }

    [Answers(MessageId.ReqClearCampBarrackCD)]
    public static ClearCampBarrackCDAck HastenTraining(Player player, ReqClearCampBarrackCD request)
    {
        var ready = player.Camp.Barracks.Hasten(request.Ids);
        Tell(player, CampType.BarrackCamp);
        return new ClearCampBarrackCDAck { SoldiersNumber = ready, Ids = { request.Ids } };
    }

    private static void Tell(Player player, CampType type) =>
        player.Push(MessageId.ReqCampState, new CampStateAck { States = { player.Camp.Show(type) } });
}
