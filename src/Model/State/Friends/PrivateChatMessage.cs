using NetMsg;

namespace Hufu.Game.State;

/// <summary>A private message between two players.</summary>
public sealed class PrivateChatMessage
{
    /// <summary>The sender.</summary>
    public FriendInfo info { get; init; } = new();

    /// <summary>Whether the player is the sender.</summary>
    public bool IsSender { get; init; }

    public MsgType MessageType { get; init; }

    /// <summary>The text, or the id of a voice recording.</summary>
    public string Message { get; init; } = "";

    public int Length { get; init; }
}
