using NetMsg;

namespace Hufu.LocalServer.Social;

/// <summary>Private messages that a player received while offline, the oldest first.</summary>
internal sealed class MissedLines : RulerPart
{
    private const int Most = 30;

    private readonly List<ChatAck> lines = [];

    public void Add(ChatAck line)
    {
        lines.Add(line);
        if (lines.Count > Most)
            lines.RemoveAt(0);
    }

    public ChatAck[] Take()
    {
        ChatAck[] missed = [.. lines];
        lines.Clear();
        return missed;
    }
}
