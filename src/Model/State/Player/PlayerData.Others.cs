using Hufu.Game.Core;
using Hufu.Game.Net;
using NetMsg;

namespace Hufu.Game.State;

/// <content>Other players. The client receives some players who are online, so that the world map can show them as passers-by. It also keeps the
/// players whose details were opened.</content>
public sealed partial class PlayerData
{
    private const int MAX_HISTORY_USERINFO_COUNT = 10;

    private readonly List<FriendInfo> onlineUsers = [];

    public Notice OnOnlineUserChanged { get; } = new();

    public Notice<SCQueryDetailInfoAck> OnGetUserDetailInfo { get; } = new();

    /// <summary>The players whose details were opened most recently. The latest one is at the end.</summary>
    public Queue<SCQueryDetailInfoAck> historyUserInfo { get; } = [];

    /// <summary>
    /// Takes one player from the list of online players, so that each of them is shown only once. Returns null if the list is empty.
    /// </summary>
    public FriendInfo? TakeOnlineUser()
    {
        var user = onlineUsers.LastOrDefault();
        if (user != null)
            onlineUsers.RemoveAt(onlineUsers.Count - 1);
        return user;
    }

    public bool HasOnlineUser => onlineUsers.Count > 0;

    public void OnOnlineUsersAck(NetMessage message)
    {
        if (Util.BodyOf<OnlineUsersAck>(message) is not { } reply)
            return;
        onlineUsers.AddRange(reply.OnlineUsers.Where(user => user.UserId != PlayerId));
        OnOnlineUserChanged.Raise();
    }

    private void OnUserDetailAck(NetMessage message)
    {
        if (Util.BodyOf<SCQueryDetailInfoAck>(message) is not { } reply)
            return;
        if (reply.DetailInfo?.BasicInfo is { } info)
        {
            if (historyUserInfo.Count == MAX_HISTORY_USERINFO_COUNT)
                historyUserInfo.Dequeue();
            historyUserInfo.Enqueue(reply);
            TakeDetail(info);
        }

        OnGetUserDetailInfo.Raise(reply);
    }

    private void TakeDetail(FriendInfo info)
    {
        if (FindContact(info.UserId) is { } contact)
        {
            contact.set(info);
            OnContactInfoUpdate.Raise(contact);
        }

        if (FindFriend(info.UserId) is { } friend)
        {
            friend.set(info);
            OnFriendUpdate.Raise(friend, FriendList);
        }

        if (FindBlack(info.UserId) is { } black)
        {
            black.set(info);
            OnFriendUpdate.Raise(black, BlackList);
        }
    }
}
