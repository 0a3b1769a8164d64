using Hufu.Game.Core;
using Hufu.Game.Net;
using NetMsg;

namespace Hufu.Game.State;

/// <content>The series of battles that begins anew.</content>
public sealed partial class PlayerData
{
    /// <summary>Comes after every message about the progress, also a failed one.</summary>
    public Notice OnCycleBattleChanged { get; } = new();

    /// <summary>Comes after every message about the enemy, also a failed one.</summary>
    public Notice OnCycleBattleInfoChanged { get; } = new();

    public LocalCycleBattleData CycleBattleData { get; set; } = new();

    private void OnCycleBattleAck(NetMessage message)
    {
        if (Util.BodyOf<CycleBattleAck>(message) is { } reply)
        {
            CycleBattleData.UpdateCycleBattle(reply);
            NetHelper.reqCycleBattleInfo();
        }

        OnCycleBattleChanged.Raise();
    }

    private void OnCycleBattleInfoAck(NetMessage message)
    {
        if (Util.BodyOf<CycleBattleInfoAck>(message) is { } reply)
            CycleBattleData.UpdateCycleBattleInfo(reply);
        OnCycleBattleInfoChanged.Raise();
    }
}
