using NetMsg;

namespace Hufu.Game.State;

/// <summary>Another player in the player's friend list, contact list or blacklist.</summary>
public sealed class LocalFriendData(FriendInfo info)
{
    public FriendInfo FriendInfo { get; private set; } = info;

    public uint PlayerId => FriendInfo.UserId;

    public uint IconId => FriendInfo.Icon;

    public string Name => FriendInfo.Name;

    public uint Force => FriendInfo.Force;

    public uint Rank => FriendInfo.Rank;

    public uint Title => FriendInfo.Title;

    public bool Online => FriendInfo.LastOnlineTs >= FriendInfo.LastOfflineTs;

    /// <summary>Game time of the last private message to or from this player, in ticks; 0 if there is none.</summary>
    public long LastChatTime { get; set; }

    public void set(FriendInfo info) => FriendInfo = info;
}
