using NetMsg;

namespace Hufu.Game.State;

/// <summary>The conversation with one other player.</summary>
public sealed class PrivateChatInfo
{
    /// <summary>Messages that a conversation keeps.</summary>
    private const int MostMessages = 30;

    public FriendInfo Info { get; set; } = new();

    /// <summary>The oldest first.</summary>
    public List<PrivateChatMessage> Messages { get; } = [];

    public void Add(PrivateChatMessage message)
    {
        Messages.Add(message);
        Trim();
    }

    /// <summary>Puts messages of earlier runs before those of this one.</summary>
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
