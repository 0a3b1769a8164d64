using NetMsg;

namespace Hufu.Game.State;

/// <summary>A message in a chat channel.</summary>
public sealed class ChatMessage
{
    public ChatType Channel { get; init; }

    public MsgType MessageType { get; init; }

    /// <summary>The text of the message. For a voice message, the id of the recording.</summary>
    public string Message { get; init; } = "";

    /// <summary>Number of characters. For a voice message, its length in seconds.</summary>
    public int Length { get; init; }

    /// <summary>The player who sent the message. Their user id is 0 if it is a system message.</summary>
    public FriendInfo Info { get; init; } = new();

    /// <summary>
    /// Id of the guild if this message invites the player to a guild. The player can then tap the message to apply. Null for other messages.
    /// </summary>
    public object? obj { get; init; }

    public bool IsVoiceMsg => MessageType == MsgType.Voice;

    public bool IsOfSystem => Info.UserId == 0;

    private bool IsOnlyInSystemChat => this is { IsOfSystem: true, Channel: ChatType.ForceChat, obj: null };

    /// <summary>Returns whether a channel shows the message. The system channel shows the system messages of all channels.</summary>
    public bool IsIn(ChatType channel) => channel == ChatType.SystemChat
        ? Channel == channel || IsOfSystem
        : Channel == channel && !IsOnlyInSystemChat;
}
