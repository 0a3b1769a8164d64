using Hufu.Game.Net;

namespace Hufu.Game.State;

/// <summary>
/// Sets the handlers for messages that the server sends without a request. Only the current <see cref="PlayerData"/> receives them.
/// </summary>
public static class Pushes
{
    /// <summary>Sets the handler for a message type. An earlier handler for the same type is removed.</summary>
    public static void Take(MessageId type, Action<NetMessage> handler)
    {
        NetManager.Instance.setMessageNotify(type, null);
        NetManager.Instance.setMessageNotify(type, handler);
    }
}
