using NetMsg;

namespace Hufu.Game.State;

/// <summary>A private message between two players.</summary>
public sealed class PrivateChatMessage
{
    /// <summary>The player who sent the message.</summary>
    public FriendInfo info { get; init; } = new();

    /// <summary>Whether the message was sent from this account.</summary>
    public bool IsSender { get; init; }

    public MsgType MessageType { get; init; }

    /// <summary>The text of the message. For a voice message, the id of the recording.</summary>
    public string Message { get; init; } = "";

    public int Length { get; init; }
}
