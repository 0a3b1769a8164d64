using Hufu.Game.Core;
using NetMsg;

namespace Hufu.Game.State;

/// <content>Private messages, saved on this machine. The player only receives messages from friends, but can write to other players too. Those other
/// players are called contacts.</content>
public sealed partial class PlayerData
{
    private static readonly TimeSpan contactsLast = TimeSpan.FromDays(7);

    private readonly List<LocalFriendData> contacts = [];

    public Notice OnContactListUpdate { get; } = new();

    public Notice<LocalFriendData> OnContactInfoUpdate { get; } = new();

    /// <summary>
    /// Raised when the player has sent or received a private message. The arguments are the receiver's id, the sender's data and the message.
    /// </summary>
    /// <remarks>A listener must call <see cref="AddUnreadNum"/> for each received message that it doesn't show. If there are no listeners, received
    /// messages are counted as unread automatically.</remarks>
    public Notice<uint, FriendInfo, PrivateChatMessage> OnReceivePrivateMessage { get; } = new();

    public Notice OnUnreadChange { get; } = new();

    public IReadOnlyList<LocalFriendData> Contacts => contacts;

    public Dictionary<uint, PrivateChatInfo> PrivateMessages { get; } = [];

    public Dictionary<uint, int> PrivateUnreadNum { get; } = [];

    private SavedChats Saved => new(PlayerId);

    public bool IsContact(uint userId) => FindContact(userId) != null;

    public void AddContact(FriendInfo? info)
    {
        if (info == null || IsContact(info.UserId) || IsFriend(info.UserId))
            return;
        contacts.Add(new LocalFriendData(info));
        SaveContacts();
        OnContactListUpdate.Raise();
    }

    public void RemoveContact(uint userId)
    {
        if (contacts.RemoveAll(contact => contact.PlayerId == userId) == 0)
            return;
        SaveContacts();
        OnContactListUpdate.Raise();
    }

    /// <summary>Saves the contacts with whom the player has exchanged messages.</summary>
    public void SaveContacts() =>
        Saved.SaveContacts(contacts.Where(contact => contact.LastChatTime != 0 && PrivateMessages.ContainsKey(contact.PlayerId)));

    /// <summary>
    /// Loads the saved contacts. If the last message with a contact is older than a week, the contact and all messages with them are deleted.
    /// </summary>
    public void LoadContacts()
    {
        foreach (var contact in Saved.LoadContacts())
        {
            if (Timer.Now.Ticks - contact.LastChatTime > contactsLast.Ticks)
                DeletePrivateMsg(contact.PlayerId);
            else if (!IsContact(contact.PlayerId) && !IsFriend(contact.PlayerId))
                contacts.Add(contact);
        }

        LoadPrivateMsg(contacts);
    }

    public PrivateChatInfo? getPrivateMessage(uint userId) => PrivateMessages.GetValueOrDefault(userId);

    public void AddPrivateMsg(uint userId, PrivateChatMessage message, FriendInfo info)
    {
        var chat = ChatWith(userId);
        chat.Info = info;
        chat.Add(message);
    }

    public void SavePrivateMsg(uint userId)
    {
        if (getPrivateMessage(userId) is not { } chat)
            return;
        Saved.SaveMessages(userId, chat.Messages);
        Saved.SaveUnread(userId, GetUnreadNum(userId));
    }

    /// <summary>Loads the saved messages between the player and each of these players.</summary>
    public void LoadPrivateMsg(IEnumerable<LocalFriendData> others)
    {
        var self = GetSelfFriendData();
        foreach (var other in others)
        {
            var chat = ChatWith(other.PlayerId);
            chat.Info = other.FriendInfo;
            chat.Prepend(Saved.LoadMessages(other.PlayerId, self, other.FriendInfo));
            if (Saved.LoadUnread(other.PlayerId) is > 0 and var unread)
                AddUnreadNum(other.PlayerId, unread);
        }
    }

    public void DeletePrivateMsg(uint userId)
    {
        PrivateMessages.Remove(userId);
        ClearUnreadNum(userId);
        Saved.Delete(userId);
    }

    public void AddUnreadNum(uint userId, int count)
    {
        PrivateUnreadNum[userId] = GetUnreadNum(userId) + count;
        OnUnreadChange.Raise();
    }

    public void ClearUnreadNum(uint userId)
    {
        PrivateUnreadNum[userId] = 0;
        Saved.SaveUnread(userId, 0);
        OnUnreadChange.Raise();
    }

    public int GetUnreadNum(uint userId) => PrivateUnreadNum.GetValueOrDefault(userId);

    public int GetTotalUnreadNum() => PrivateUnreadNum.Values.Sum();

    /// <summary>Returns the number of unread messages from the players in a list.</summary>
    /// <param name="list">0 for friends, 1 for contacts, 2 for the blacklist. For the blacklist, the result is always 0.</param>
    public int GetPrivateUnreadNum(int list) => list switch
    {
        0 => friends.Sum(friend => GetUnreadNum(friend.PlayerId)),
        2 => 0,
        _ => contacts.Sum(contact => GetUnreadNum(contact.PlayerId)),
    };

    /// <summary>Stores a private message that the player has sent or received. Messages from players who aren't friends are ignored.</summary>
    public void AddPrivateChat(uint receiverId, FriendInfo sender, MsgType type, int length, string text)
    {
        var isSender = sender.UserId == PlayerId;
        if (!isSender && (IsBlack(sender.UserId) || !IsFriend(sender.UserId)))
            return;
        var otherId = isSender ? receiverId : sender.UserId;
        if (otherId == 0)
            return;
        var message = new PrivateChatMessage { info = sender, IsSender = isSender, MessageType = type, Length = length, Message = text };
        AddPrivateMsg(otherId, message, (isSender ? FindFriend(otherId) ?? FindContact(otherId) : null)?.FriendInfo ?? sender);
        if (!isSender && !OnReceivePrivateMessage.IsHeard)
            AddUnreadNum(otherId, 1);
        SavePrivateMsg(otherId);
        if ((FindFriend(otherId) ?? FindContact(otherId)) is { } other)
            other.LastChatTime = Timer.Now.Ticks;
        OnReceivePrivateMessage.Raise(receiverId, sender, message);
    }

    private LocalFriendData? FindContact(uint userId) => contacts.Find(contact => contact.PlayerId == userId);

    private PrivateChatInfo ChatWith(uint userId)
    {
        if (!PrivateMessages.TryGetValue(userId, out var chat))
            PrivateMessages.Add(userId, chat = new PrivateChatInfo());
        return chat;
    }
}
