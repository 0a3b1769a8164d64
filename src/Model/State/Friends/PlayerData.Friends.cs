using Cacheproto;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Platform;
using Hufu.Protocol;
using NetMsg;

namespace Hufu.Game.State;

/// <content>Friends, the black list and requests for friendship. Events tell 0 for a friend and 1 for the black list.</content>
public sealed partial class PlayerData
{
    private const uint FriendList = 0;
    private const uint BlackList = 1;

    private readonly List<LocalFriendData> friends = [];
    private readonly List<LocalFriendData> blacks = [];
    private bool hasLoadedChats;

    /// <summary>Tells who has joined a list; null when the player was in it already.</summary>
    public Notice<LocalFriendData?, uint> OnFriendAdd { get; } = new();

    public Notice<LocalFriendData, uint> OnFriendUpdate { get; } = new();

    public Notice<uint, uint> OnFriendRemove { get; } = new();

    /// <summary>Somebody has come online or left.</summary>
    public Notice OnUpdateFriendStatue { get; } = new();

    public Notice OnNotifyGetFrinendReq { get; } = new();

    public IReadOnlyList<LocalFriendData> Friends => friends;

    public IReadOnlyList<LocalFriendData> BlackLists => blacks;

    /// <summary>A request has come and the player has not looked at it.</summary>
    public bool IsReceiveFriendReq { get; set; }

    /// <summary>The player has looked at the requests since the last one came.</summary>
    public bool IsReadFriendReq { get; set; }

    public int FriendReqNum { get; set; }

    /// <summary>When other players were first asked to be friends, by their ids.</summary>
    public Dictionary<uint, double> LastFriendReqTime { get; } = [];

    public bool IsFriend(uint userId) => FindFriend(userId) != null;

    public bool IsBlack(uint userId) => FindBlack(userId) != null;

    /// <summary>Puts a player into the friends or the black list, and takes him off all others.</summary>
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

    /// <summary>The player as others see him.</summary>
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

    /// <summary>Asks how many requests for friendship wait.</summary>
    public void ReqFriendReqListData() => NetHelper.send(NetRpc.Create(MessageId.CSGetRequestFriend, null, (NetMessage answer) =>
        FriendReqNum = Util.BodyOf<sc_cache_get_request_friend>(answer)?.Info.Count ?? 0));

    /// <summary>Requests that the player has looked at count no more.</summary>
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
