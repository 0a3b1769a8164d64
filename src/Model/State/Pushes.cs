using Hufu.Game.Net;

namespace Hufu.Game.State;

/// <summary>Registers the handlers for the server's pushes. Only the newest model receives them.</summary>
public static class Pushes
{
    /// <summary>Sets the handler of a message type and removes the one of the previous model.</summary>
    public static void Take(MessageId type, Action<NetMessage> handler)
    {
        NetManager.Instance.setMessageNotify(type, null);
        NetManager.Instance.setMessageNotify(type, handler);
    }
}
