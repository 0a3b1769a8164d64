using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Protocol;
using NetMsg;

namespace Hufu.Game.State;

/// <content>The series of battles that begins anew.</content>
public sealed partial class PlayerData
{
    /// <summary>Comes after every message about the progress, also a failed one.</summary>
    public event Action? OnCycleBattleChanged;

    /// <summary>Comes after every message about the enemy, also a failed one.</summary>
    public event Action? OnCycleBattleInfoChanged;

    public LocalCycleBattleData CycleBattleData { get; set; } = new();

    private void onCycleBattleAck(NetMessage message)
    {
        if (Util.CheckError(message) == ErrorCode.NoError)
        {
            CycleBattleData.UpdateCycleBattle(message.GetData<CycleBattleAck>()!);
            NetHelper.reqCycleBattleInfo();
        }

        OnCycleBattleChanged?.Invoke();
    }

    private void onCycleBattleInfoAck(NetMessage message)
    {
        if (Util.CheckError(message) == ErrorCode.NoError)
            CycleBattleData.UpdateCycleBattleInfo(message.GetData<CycleBattleInfoAck>()!);
        OnCycleBattleInfoChanged?.Invoke();
    }
}
