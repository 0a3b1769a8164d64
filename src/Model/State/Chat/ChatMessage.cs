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

    public bool IsVoiceMsg => MessageType == MsgType.Voice;

    public bool IsOfSystem => Info.UserId == 0;

    /// <summary>
    /// Whether a channel shows the line. The system's channel has all of its notices; that of the country only those that carry something.
    /// </summary>
    public bool IsIn(ChatType channel) => channel == ChatType.SystemChat
        ? Channel == channel || IsOfSystem
        : Channel == channel && this is not { IsOfSystem: true, Channel: ChatType.ForceChat, obj: null };
}
