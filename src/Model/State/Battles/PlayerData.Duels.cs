using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.State;

/// <content>The duel that is fought.</content>
public sealed partial class PlayerData
{
    public Notice OnVsBattleBegin { get; } = new();

    public Notice OnVsBattleRefused { get; } = new();

    public LocalVSData VSData { get; set; } = new();

    /// <summary>A duel is being loaded or fought; another one that begins is not taken.</summary>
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
            // A duel that ended while the link was down is told whole.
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
