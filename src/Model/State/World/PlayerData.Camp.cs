using Hufu.Game.Core;
using Hufu.Game.Net;
using NetMsg;

namespace Hufu.Game.State;

public sealed partial class PlayerData
{
    /// <summary>
    /// Raised after every message about the state of the camp's buildings, even if the message reports an error. Handlers receive the message.
    /// </summary>
    public Notice<NetMessage> OnCampStateChanged { get; } = new();

    public LocalCampData CampData { get => OnCampStateChanged.Of(field); private set; } = new();

    private void OnCampStateAck(NetMessage message)
    {
        if (Util.BodyOf<CampStateAck>(message) is { } reply)
        {
            foreach (var state in reply.States)
                CampData.Take(state);
        }

        OnCampStateChanged.Raise(message);
    }
}
