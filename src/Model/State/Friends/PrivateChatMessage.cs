using NetMsg;

namespace Hufu.Game.State;

/// <summary>One message between two players.</summary>
public sealed class PrivateChatMessage
{
    /// <summary>Who has written it.</summary>
    public FriendInfo info { get; init; } = new();

    /// <summary>The player has written it.</summary>
    public bool IsSender { get; init; }

    public MsgType MessageType { get; init; }

    /// <summary>The text, or the id of a recording.</summary>
    public string Message { get; init; } = "";

    public int Length { get; init; }
}
