using Hufu.Game.Core;
using Hufu.Game.Net;
using NetMsg;

namespace Hufu.Game.State;

/// <content>The camp's buildings.</content>
public sealed partial class PlayerData
{
    /// <summary>Passes on every message about the camp, also a failed one.</summary>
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
