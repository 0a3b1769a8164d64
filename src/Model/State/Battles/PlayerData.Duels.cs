using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.State;

public sealed partial class PlayerData
{
    public Notice OnVsBattleBegin { get; } = new();

    public Notice OnVsBattleRefused { get; } = new();

    public LocalVSData VSData { get; set; } = new();

    /// <summary>Whether the game is loading or showing a duel. Other duels that begin meanwhile are ignored.</summary>
    public bool IsInVS { get; set; }

    private void OnVsBattleBeginAck(NetMessage message)
    {
        if (Util.BodyOf<VSBattleBeginAck>(message) is not { } begin)
        {
            OnVsBattleRefused.Raise();
            return;
        }

        if (begin.Players.Count == 2 && !IsInVS)
        {
            VSData = MakeDuel(begin);
            // After a reconnect, the server sends this message again. If the duel has ended in the meantime, the message also contains the result.
            if (VSData.IsEnd)
                BattleResult = VSData.Player1Data.Victory == 1;
        }

        OnVsBattleBegin.Raise();
    }

    public static LocalVSData MakeDuel(VSBattleBeginAck begin)
    {
        var duel = new LocalVSData { BattleId = begin.BattleId, VSType = (VSType)begin.Type };
        duel.Player1Data.Player = begin.Players[0];
        duel.Player2Data.Player = begin.Players[1];
        foreach (var turn in begin.Turns)
            duel.AddTurn(turn.State);
        if (begin.Result is { } result)
            duel.End(result);
        return duel;
    }

    private void OnVsBattleTurn(NetMessage message)
    {
        if (Util.BodyOf<VSBattleTurn>(message) is { } turn && turn.BattleId == VSData.BattleId)
            VSData.TakeTurn((int)turn.Turn, turn.State);
    }

    private void OnVsBattleEnd(NetMessage message)
    {
        if (Util.BodyOf<VSBattleEnd>(message) is not { } end || end.BattleId != VSData.BattleId)
            return;
        VSData.End(end);
        BattleResult = VSData.Player1Data.Victory == 1;
    }
}
