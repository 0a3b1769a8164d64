using Hufu.Game.Net;

namespace Hufu.Game.State;

/// <summary>Gives the server's pushes to the newest model alone.</summary>
public static class Pushes
{
    /// <summary>From now on messages of the type go to this handler; that of a former model hears no more.</summary>
    public static void Take(MessageId type, Action<NetMessage> handler)
    {
        NetManager.Instance.setMessageNotify(type, null);
        NetManager.Instance.setMessageNotify(type, handler);
    }
}
