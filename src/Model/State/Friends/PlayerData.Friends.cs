using Cacheproto;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Platform;
using Hufu.Protocol;
using NetMsg;

namespace Hufu.Game.State;

/// <content>Friends, the blacklist and friend requests. Some events and methods have a parameter for the list: 0 means the friends, 1 the
/// blacklist.</content>
public sealed partial class PlayerData
{
    private const uint FriendList = 0;
    private const uint BlackList = 1;

    private readonly List<LocalFriendData> friends = [];
    private readonly List<LocalFriendData> blacks = [];
    private bool hasLoadedChats;

    /// <summary>
    /// Raised when a player is added to the friends or to the blacklist. The first argument is the added player, or null if the player was already on
    /// that list. The second argument is the list: 0 for the friends, 1 for the blacklist.
    /// </summary>
    public Notice<LocalFriendData?, uint> OnFriendAdd { get; } = new();

    public Notice<LocalFriendData, uint> OnFriendUpdate { get; } = new();

    public Notice<uint, uint> OnFriendRemove { get; } = new();

    /// <summary>Raised when a friend has gone online or offline.</summary>
    public Notice OnUpdateFriendStatue { get; } = new();

    public Notice OnNotifyGetFrinendReq { get; } = new();

    public IReadOnlyList<LocalFriendData> Friends => friends;

    public IReadOnlyList<LocalFriendData> BlackLists => blacks;

    /// <summary>Whether there is a new friend request that the player hasn't seen.</summary>
    public bool IsReceiveFriendReq { get; set; }

    /// <summary>Whether the player has seen all friend requests.</summary>
    public bool IsReadFriendReq { get; set; }

    public int FriendReqNum { get; set; }

    /// <summary>Time of the first friend request to each player, by user id. Later requests don't change it, although the name says "last".</summary>
    public Dictionary<uint, double> LastFriendReqTime { get; } = [];

    public bool IsFriend(uint userId) => FindFriend(userId) != null;

    public bool IsBlack(uint userId) => FindBlack(userId) != null;

    /// <summary>Adds a player to the friends or to the blacklist and removes them from all other lists.</summary>
    public void AddDataListIfNotExist(FriendInfo info, uint list)
    {
        var (target, other) = list == BlackList ? (blacks, friends) : (friends, blacks);
        LocalFriendData? added = null;
        if (target.TrueForAll(known => known.PlayerId != info.UserId))
        {
            target.Add(added = new LocalFriendData(info));
            other.RemoveAll(known => known.PlayerId == info.UserId);
        }

        RemoveContact(info.UserId);
        OnFriendAdd.Raise(added, list);
    }

    /// <summary>Returns the player's own data in the form in which other players' data is stored.</summary>
    public FriendInfo GetSelfFriendData()
    {
        var now = (uint)Util.UnixNow;
        return new FriendInfo
        {
            UserId = (uint)PlayerId,
            Name = Util.JoinName(PlayerFirstName, PlayerSecondName, PlayerLastName),
            Icon = (uint)PlayerIcon,
            Force = (uint)ForceId,
            Rank = (uint)RankId,
            Title = (uint)TitleId,
            Level = (uint)PlayerLevel,
            PlatformId = (uint)PlatformSDK.Instance.PlatformId,
            LastOnlineTs = now,
            LastOfflineTs = now - 1,
        };
    }

    /// <summary>Asks the server for the number of unanswered friend requests.</summary>
    public void ReqFriendReqListData() => NetHelper.send(NetRpc.Create(MessageId.CSGetRequestFriend, null, (NetMessage answer) =>
        FriendReqNum = Util.BodyOf<sc_cache_get_request_friend>(answer)?.Info.Count ?? 0));

    /// <summary>
    /// Sets <see cref="FriendReqNum"/> to 0 if the player has already seen all friend requests. Call this before checking whether to show the red dot
    /// for friend requests.
    /// </summary>
    public void GetFriendReqNum()
    {
        if (IsReadFriendReq)
            FriendReqNum = 0;
    }

    private LocalFriendData? FindFriend(uint userId) => friends.Find(friend => friend.PlayerId == userId);

    private LocalFriendData? FindBlack(uint userId) => blacks.Find(black => black.PlayerId == userId);

    private void OnFriendsOrBlackInfoUpdate(NetMessage message)
    {
        if (Util.BodyOf<FriendsInfoAck>(message) is not { } reply)
            return;
        foreach (var info in reply.Friends)
            TakeFriend(info, FindFriend(info.UserId), FriendList);
        foreach (var info in reply.Blacks)
            TakeFriend(info, FindBlack(info.UserId), BlackList);
        if (!hasLoadedChats)
        {
            hasLoadedChats = true;
            LoadPrivateMsg(friends);
            LoadContacts();
        }

        UpdateFriendData();
    }

    private void TakeFriend(FriendInfo info, LocalFriendData? known, uint list)
    {
        if (info.UserId == PlayerId)
            return;
        if (known == null)
        {
            AddDataListIfNotExist(info, list);
            return;
        }

        known.set(info);
        OnFriendUpdate.Raise(known, list);
    }

    private void OnRemoveFriendOrBlack(NetMessage message)
    {
        if (Util.BodyOf<RemoveFriendAck>(message) is not { } reply)
            return;
        for (var i = 0; i < reply.UserId.Count; i++)
        {
            var userId = reply.UserId[i];
            var list = (uint)reply.Isblack.ElementAtOrDefault(i);
            var isGone = (list == FriendList ? friends : blacks).RemoveAll(known => known.PlayerId == userId) > 0;
            DeletePrivateMsg(userId);
            if (isGone)
                OnFriendRemove.Raise(userId, list);
        }

        UpdateFriendData();
    }

    private void OnUpdateFriendInfoNotify(NetMessage message)
    {
        if (Util.BodyOf<SCUpdateFriendInfo>(message)?.Info is { } info)
            FindFriend(info.UserId)?.set(info);
        OnUpdateFriendStatue.Raise();
    }

    private void OnReceiveFriendReqAck(NetMessage message)
    {
        if (message.Error != ErrorCode.NoError)
            return;
        IsReceiveFriendReq = true;
        IsReadFriendReq = false;
        OnNotifyGetFrinendReq.Raise();
    }
}
