using Hufu.Game.Net;

namespace Hufu.Game.State;

/// <summary>
/// Sets which method handles each type of message from the server. Replies to a <see cref="NetRpc"/> don't reach these methods, because they go to
/// the callback of the request.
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
