using NetMsg;

namespace Hufu.LocalServer.Social;

/// <summary>What was said in public last, the oldest line first.</summary>
internal sealed class ChatHistory : RealmPart
{
    public List<ChatAck> Lines { get; } = [];
}
