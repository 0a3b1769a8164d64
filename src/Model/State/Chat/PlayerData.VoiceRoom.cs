using Hufu.Game.Core;
using Hufu.Game.Net;
using NetMsg;

namespace Hufu.Game.State;

/// <content>The voice room of the player's country: the players who may speak, and which of them have their microphone on.</content>
public sealed partial class PlayerData
{
    public Notice<List<UserBriefInfo>> OnNotifyNationAnchorList { get; } = new();

    public Notice<Dictionary<uint, bool>> OnNotifyNationAnchorMicState { get; } = new();

    /// <summary>Raised when the player is allowed to speak.</summary>
    public Notice OnNotifyGetAnchor { get; } = new();

    /// <summary>Raised when the player is no longer allowed to speak.</summary>
    public Notice OnNotifyLoseAnchor { get; } = new();

    /// <summary>The players who are allowed to speak, the leader of the room first.</summary>
    public List<UserBriefInfo> AnchorsInfo { get; } = [];

    /// <summary>Whether each speaker's microphone is on, by user id.</summary>
    public Dictionary<uint, bool> AnchorMicState { get; } = [];

    public UserBriefInfo? AdminInfo { get; private set; }

    public UserBriefInfo? ManagerInfo { get; private set; }

    public bool IsNationRoomAdmin() => IsNationRoomAdmin((uint)PlayerId);

    public bool IsNationRoomAdmin(uint userId) => AdminInfo?.Info?.UserId == userId;

    public bool IsNationRoomManager() => IsNationRoomManager((uint)PlayerId);

    public bool IsNationRoomManager(uint userId) => ManagerInfo?.Info?.UserId == userId;

    public bool IsAnchor() => IsAnchor((uint)PlayerId);

    public bool IsAnchor(uint userId) => AnchorMicState.ContainsKey(userId);

    public void NotifyNationalAnchorInfo()
    {
        OnNotifyNationAnchorMicState.Raise(AnchorMicState);
        OnNotifyNationAnchorList.Raise(AnchorsInfo);
    }

    private void OnNationalAnchorListNotify(NetMessage message)
    {
        if (Util.BodyOf<SCNationalAnchorListNtf>(message) is not { } room)
            return;
        var wasAnchor = IsAnchor();
        ManagerInfo = room.Manager;
        AdminInfo = room.SuperManager;
        AnchorsInfo.Clear();
        AnchorMicState.Clear();
        foreach (var anchor in room.AnchorList.Prepend(room.SuperManager))
        {
            if (anchor?.Info != null && AnchorMicState.TryAdd(anchor.Info.UserId, anchor.OpenMic))
                AnchorsInfo.Add(anchor);
        }

        if (!wasAnchor && IsAnchor())
            OnNotifyGetAnchor.Raise();
        else if (wasAnchor && !IsAnchor())
            OnNotifyLoseAnchor.Raise();
        OnNotifyNationAnchorList.Raise(AnchorsInfo);
        OnNotifyNationAnchorMicState.Raise(AnchorMicState);
    }

    private void OnNationalAnchorMicStateNotify(NetMessage message)
    {
        if (Util.BodyOf<SCNationalAnchorMicStateNtf>(message) is not { } state)
            return;
        if (AnchorMicState.ContainsKey(state.UserId))
            AnchorMicState[state.UserId] = state.MicOpen;
        OnNotifyNationAnchorMicState.Raise(AnchorMicState);
    }
}
