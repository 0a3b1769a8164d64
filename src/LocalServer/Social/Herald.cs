using Hufu.LocalServer.Account;
using NetMsg;

namespace Hufu.LocalServer.Social;

/// <summary>Sends texts to a player in the system's chat channel. Used for events for which the protocol has no message type.</summary>
internal static class Herald
{
    private const uint SystemChannel = 5;

    public static void Tell(this Player player, string text) => player.Push(MessageId.ReqChat, new ChatAck
    {
        ChatType = SystemChannel,
        FromInfo = new FriendInfo { Name = "[system]", Force = player.Record.Force },
        Msg = text,
        SendTime = player.Realm.Now,
    });
}
