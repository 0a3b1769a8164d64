using NetMsg;

namespace Hufu.Game.State;

/// <summary>One line in a channel.</summary>
public sealed class ChatMessage
{
    public ChatType Channel { get; init; }

    public MsgType MessageType { get; init; }

    /// <summary>The text, or the id of a recording.</summary>
    public string Message { get; init; } = "";

    /// <summary>Characters of a text, seconds of a recording.</summary>
    public int Length { get; init; }

    /// <summary>The sender; user id 0 for the system.</summary>
    public FriendInfo Info { get; init; } = new();

    /// <summary>What a line of the system carries along.</summary>
    public object? obj { get; init; }

    /// <summary>The line stands on the chat page.</summary>
    public bool Used { get; set; }

    public bool IsVoiceMsg => MessageType == MsgType.Voice;

    public bool IsOfSystem => Info.UserId == 0;
}
