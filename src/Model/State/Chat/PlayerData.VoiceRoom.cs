using Hufu.Game.Core;
using Hufu.Game.Net;
using NetMsg;

namespace Hufu.Game.State;

/// <content>The voice room of the player's country: who leads it, who may speak and whose microphone is open.</content>
public sealed partial class PlayerData
{
    public Notice<List<UserBriefInfo>> OnNotifyNationAnchorList { get; } = new();

    public Notice<Dictionary<uint, bool>> OnNotifyNationAnchorMicState { get; } = new();

    /// <summary>The player may speak from now on.</summary>
    public Notice OnNotifyGetAnchor { get; } = new();

    /// <summary>The player may not speak any more.</summary>
    public Notice OnNotifyLoseAnchor { get; } = new();

    /// <summary>Those who may speak, the one who leads the room first.</summary>
    public List<UserBriefInfo> AnchorsInfo { get; } = [];

    /// <summary>Whether the microphone of each speaker is open.</summary>
    public Dictionary<uint, bool> AnchorMicState { get; } = [];

    public UserBriefInfo? AdminInfo { get; private set; }

    public UserBriefInfo? ManagerInfo { get; private set; }

    public bool IsNationRoomAdmin() => IsNationRoomAdmin((uint)PlayerId);

    public bool IsNationRoomAdmin(uint userId) => AdminInfo?.Info?.UserId == userId;

    public bool IsNationRoomManager() => IsNationRoomManager((uint)PlayerId);

    public bool IsNationRoomManager(uint userId) => ManagerInfo?.Info?.UserId == userId;

    public bool IsAnchor() => IsAnchor((uint)PlayerId);

    public bool IsAnchor(uint userId) => AnchorMicState.ContainsKey(userId);

    /// <summary>Tells the pages the present state again.</summary>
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
