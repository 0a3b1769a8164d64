using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Protocol;
using NetMsg;

namespace Hufu.Game.State;

/// <content>The camp's buildings.</content>
public sealed partial class PlayerData
{
    /// <summary>Passes on every message about the camp, also a failed one.</summary>
    public event Action<NetMessage>? OnCampStateChanged;

    public LocalCampData CampData { get; private set; } = new();

    private void onCampStateAck(NetMessage message)
    {
        if (Util.CheckError(message) == ErrorCode.NoError)
        {
            foreach (var state in message.GetData<CampStateAck>()!.States)
                CampData.Take(state);
        }

        OnCampStateChanged?.Invoke(message);
    }
}
