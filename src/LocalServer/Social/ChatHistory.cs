using NetMsg;

namespace Hufu.LocalServer.Social;

/// <summary>The latest public chat messages, the oldest first.</summary>
internal sealed class ChatHistory : RealmPart
{
    public List<ChatAck> Lines { get; } = [];
}
