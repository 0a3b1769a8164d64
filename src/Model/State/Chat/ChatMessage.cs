using NetMsg;

namespace Hufu.Game.State;

/// <summary>A message in a chat channel.</summary>
public sealed class ChatMessage
{
    public ChatType Channel { get; init; }

    public MsgType MessageType { get; init; }

    /// <summary>The text, or the id of a voice recording.</summary>
    public string Message { get; init; } = "";

    /// <summary>Number of characters in a text, or seconds of a recording.</summary>
    public int Length { get; init; }

    /// <summary>The sender. The user id is 0 for system messages.</summary>
    public FriendInfo Info { get; init; } = new();

    /// <summary>Additional data of a system message.</summary>
    public object? obj { get; init; }

    public bool IsVoiceMsg => MessageType == MsgType.Voice;

    public bool IsOfSystem => Info.UserId == 0;

    /// <summary>
    /// Returns whether a channel shows the message. The system channel shows all system messages. The force's channel only shows those with
    /// additional data.
    /// </summary>
    public bool IsIn(ChatType channel) => channel == ChatType.SystemChat
        ? Channel == channel || IsOfSystem
        : Channel == channel && this is not { IsOfSystem: true, Channel: ChatType.ForceChat, obj: null };
}
