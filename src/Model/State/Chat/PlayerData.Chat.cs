using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Protocol;
using NetMsg;

namespace Hufu.Game.State;

/// <content>The latest chat messages, in one list for each channel and one for all channels. Also the messages for the banner of the main
/// screen.</content>
public sealed partial class PlayerData
{
    public const int CHAT_CHANNEL_COUNT = 5;

    /// <summary>Maximum number of messages in each list.</summary>
    private const int CHAT_MESSAGE_CACHED_COUNT = 50;

    private readonly List<ChatMessage>[] channels = [[], [], [], [], []];
    private readonly List<ChatMessage> allMessages = [];
    private readonly List<ChatMessage> topTips = [];
    private bool hasRecentChat;

    public Notice<ChatMessage> OnNewMessageCallback { get; } = new();

    /// <summary>Raised when the player has received a private message.</summary>
    public Notice OnNewChatMsg { get; } = new();

    public IReadOnlyList<ChatMessage> GetChannelMessages(ChatType channel) => channels[(int)channel - 1];

    /// <summary>
    /// Returns the messages that the banner of the main screen still has to show. The main screen removes each message after showing it.
    /// </summary>
    public List<ChatMessage> GetTopTipMsg() => topTips;

    public List<ChatMessage> MostRecentMessage(ChatType channel, int count) => [.. channels[(int)channel - 1].TakeLast(count)];

    public List<ChatMessage> MostRecentAllMessage(int count) => [.. allMessages.TakeLast(count)];

    public void addLocalSystemMessage(ChatType channel, string message, object? obj = null) => AddNewMessage(new ChatMessage
    {
        Channel = channel,
        Message = message,
        Info = new FriendInfo { Name = "[system]", Force = (uint)ForceId },
        obj = obj,
    });

    public void AddNewMessage(ChatMessage message)
    {
        if (IsBlack(message.Info.UserId) || message.Channel is < ChatType.WorldChat or > ChatType.SystemChat)
            return;
        if (message.IsIn(message.Channel))
        {
            Keep(channels[(int)message.Channel - 1], message);
            Keep(allMessages, message);
        }

        if (message.IsIn(ChatType.SystemChat))
        {
            if (message.Channel != ChatType.SystemChat)
                Keep(channels[(int)ChatType.SystemChat - 1], message);
            Keep(topTips, message);
        }

        OnNewMessageCallback.Raise(message);
    }

    /// <summary>Asks the server why the player is banned from the chat, and shows the reason.</summary>
    public void ShowBanChatReason()
    {
        const uint key = USER_ATTR.STR_FOREVER_FORBIT_CHAT_STRING;
        PlayerAttributeData.Ask([key], () =>
        {
            var reason = PlayerAttributeData.GetUserAttrStrValue(key);
            Log.Info($"banChat reason:{reason}");
            if (reason.Length == 0)
                reason = Util._T("LOC_UI_CHAT_BANCHAT_SYSTEMBAN");
            Speech.OnNotice.Raise($"{Const.GetErrorCodeLoc((int)ErrorCode.BanChat)}\n{Util._T("LOC_UI_CHAT_BANCHAT_BANRASON")}{reason}");
        });
    }

    private static void Keep(List<ChatMessage> lines, ChatMessage message)
    {
        lines.Add(message);
        if (lines.Count > CHAT_MESSAGE_CACHED_COUNT)
            lines.RemoveAt(0);
    }

    private void OnChatAck(NetMessage message)
    {
        if (message.Error == ErrorCode.BanChat)
        {
            ShowBanChatReason();
            return;
        }

        if (Util.BodyOf<ChatAck>(message) is not { } line)
            return;
        var sender = line.FromInfo ?? new FriendInfo();
        if (IsBlack(sender.UserId))
            return;
        if ((ChatType)line.ChatType != ChatType.PtoPchat)
        {
            AddLine((ChatType)line.ChatType, (MsgType)line.MsgType, line.Msg, line.Length, sender);
            return;
        }

        AddPrivateChat(line.ToId, sender, (MsgType)line.MsgType, line.Length, line.Msg);
        if (sender.UserId != PlayerId)
            OnNewChatMsg.Raise();
    }

    /// <summary>Adds a message that was received. If <paramref name="sender"/> is null, it is a system message.</summary>
    private void AddLine(ChatType channel, MsgType type, string text, int length, FriendInfo? sender) => AddNewMessage(new ChatMessage
    {
        Channel = channel,
        MessageType = type,
        Message = text,
        Length = length,
        Info = sender ?? new FriendInfo(),
    });

    private void OnRecentChatInfoNotify(NetMessage message)
    {
        if (message.Error != ErrorCode.NoError || hasRecentChat)
            return;
        hasRecentChat = true;
        var recent = message.GetData<SCRecentChatInfoNtf>()!;
        foreach (var line in recent.WorldChatInfo)
            AddLine(ChatType.WorldChat, (MsgType)line.MsgType, line.Msg, line.Length, line.FromInfo);
        foreach (var line in recent.ForceChatInfo)
            AddLine(ChatType.ForceChat, (MsgType)line.MsgType, line.Msg, line.Length, line.FromInfo);
        foreach (var line in recent.PrivateChatInfo)
            AddPrivateChat(0, line.FromInfo ?? new FriendInfo(), (MsgType)line.MsgType, line.Length, line.Msg);
    }
}
