using Hufu.Game.Core;
using Hufu.Game.Net;
using NetMsg;

namespace Hufu.Game.State;

/// <content>The cycle battle, which is a series of rounds that players can repeat.</content>
public sealed partial class PlayerData
{
    /// <summary>
    /// Raised after every message about the player's progress in the gauntlet (a series of battles), even if the message reports an error.
    /// </summary>
    public Notice OnCycleBattleChanged { get; } = new();

    /// <summary>
    /// Raised after every message about the player's next enemy in the gauntlet (a series of battles), even if the message reports an error.
    /// </summary>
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
