using NetMsg;

namespace Hufu.Game.State;

/// <summary>The private messages exchanged with another player.</summary>
public sealed class PrivateChatInfo
{
    /// <summary>Maximum number of messages. Older ones are deleted.</summary>
    private const int MostMessages = 30;

    public FriendInfo Info { get; set; } = new();

    /// <summary>The messages, oldest first.</summary>
    public List<PrivateChatMessage> Messages { get; } = [];

    public void Add(PrivateChatMessage message)
    {
        Messages.Add(message);
        Trim();
    }

    /// <summary>Adds the messages saved in an earlier run to the start of the list.</summary>
    public void Prepend(IEnumerable<PrivateChatMessage> earlier)
    {
        Messages.InsertRange(0, earlier);
        Trim();
    }

    private void Trim()
    {
        if (Messages.Count > MostMessages)
            Messages.RemoveRange(0, Messages.Count - MostMessages);
    }
}
