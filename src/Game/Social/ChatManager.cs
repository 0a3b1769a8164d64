using System.Globalization;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Game.Voices;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.Social;

/// <summary>
/// Sends the player's chat messages. Also controls whether the player listens and speaks in the voice room of their country, or in the separate voice
/// room of a siege. Messages from other players are stored in PlayerData.
/// </summary>
public sealed class ChatManager : GoSingleton2<ChatManager>
{
    /// <summary>Width of the interface in interface units. It is the same at every window size.</summary>
    public const int m_screen_width = (int)Screen.Width;

    public const int m_screen_height = (int)Screen.Height;

    /// <summary>First tutorial step at which the player hears the voice room of their country.</summary>
    private const int FirstStepWithVoices = 25;

    private const string NamelessRoom = "Empty";

    private readonly Following on = new();

    /// <summary>Reports whether the player may speak, and whether their microphone is on.</summary>
    public Notice<bool, bool> OnNationVoiceStateChange { get; } = new();

    public Notice<bool> OnNationSpeakerEnableChange { get; } = new();

    public Notice<bool> OnWarModeChange { get; } = new();

    /// <summary>Raised when the player wants to write a private message to somebody.</summary>
    public Notice<FriendInfo> OnPrivateChat { get; } = new();

    /// <summary>Raised when the player starts to record a voice message, so that all playback stops.</summary>
    public Notice OnStartRecord { get; } = new();

    public bool IsEnableNationSpeaker { get; set; }

    public bool IsEnableNationMic { get; set; }

    /// <summary>Whether the player is in a siege, which has its own chat channel and voice room.</summary>
    public bool IsInWar { get; private set; }

    public bool IsAnchor => Player.IsAnchor();

    /// <summary>A message that says at which level players can start to write in the chat. Empty if the player has reached this level.</summary>
    public static string LevelRule
    {
        get
        {
            var level = PlayerCommonDataTable.Instance.row(0).ChatLimitLevel;
            return Player.PlayerLevel < level ? Util.Fill("LOC_UI_CHATUI_PLAYER_CAN_CHAT_IN_SPECIFIED_LEVEL", level) : "";
        }
    }

    public VoiceRoomInfo NationRoomInfo { get; private set; } = new(ChatType.PtoPchat, "");

    public bool HasGetNationRoomInfo => NationRoomInfo.Name.Length > 0;

    /// <summary>The members of the voice room: first its leaders, then those who may speak, then all others.</summary>
    public IReadOnlyList<ChatRoomMemberInfo> NationRoomMembers { get; private set; } = [];

    /// <summary>
    /// Subscribes to the player's data and to the server's messages about voice rooms. Call this each time the player enters the game, because
    /// entering removes all message handlers.
    /// </summary>
    public void Follow(PlayerData player)
    {
        on.End();
        on.Hear(player.OnNotifyGetAnchor, OnNotifyGetAnchor);
        on.Hear(player.OnNotifyLoseAnchor, OnNotifyLoseAnchor);
        on.Handle(MessageId.CSEnterChatRoomReq, onGetRoomNameAck);
        on.Handle(MessageId.CSQuitChatRoomReq, onQuitChatRoomAck);
        on.Handle(MessageId.CSChatRoomMemberInfoReq, onGetChatMembersInfoAck);
    }

    public void SendChannelMessage(ChatType channel, MsgType messageType, string message, int length) =>
        NetHelper.reqChat(channel, messageType, message, length);

    public void SendPrivateMessage(uint userId, MsgType messageType, string message, int length) =>
        NetHelper.reqPrivateChat(userId, messageType, message, length);

    public void MarkOfflineMessageAsRead() => NetHelper.reqReadOfflineMessage();

    /// <summary>
    /// Call this when the player enters or leaves a siege. Entering closes the voice room of the country, leaving closes the voice room of the siege.
    /// </summary>
    public void SetWarMode(bool isInWar)
    {
        IsInWar = isInWar;
        OnWarModeChange.Raise(isInWar);
        QuitRoom(isInWar ? ChatType.ForceChat : ChatType.ForceWarChat);
    }

    /// <summary>Asks the server for a voice room. The player joins the room when the reply arrives.</summary>
    public void JoinNationRoom(ChatType room)
    {
        if (room == ChatType.ForceWarChat)
            NetHelper.reqGetWarRoomName();
        else
            NetHelper.reqGetNationRoomName();
    }

    public void QuitRoom(ChatType room)
    {
        NetHelper.reqQuitChatRoom((int)room);
        VoiceManager.Instance.QuitRoom();
        IsEnableNationMic = IsEnableNationSpeaker = false;
        OnNationVoiceStateChange.Raise(IsAnchor, false);
        OnNationSpeakerEnableChange.Raise(false);
    }

    public void RefreshNationMembersInfo(ChatType room) => NetHelper.reqNationMembersInfo(room);

    public void GetNationRoomInfo() => NetHelper.reqGetNationRoomInfo();

    public void AppointNationRoomAnchor(uint previousId, uint anchorId) => NetHelper.reqAppointNationAnchor(previousId, anchorId);

    public void CancelAppointNationRoomAnchor(uint anchorId) => NetHelper.reqAppointNationAnchor(anchorId, 0);

    public void AppointNationRoomManager(uint previousId, uint managerId) => NetHelper.reqAppointNationManager(previousId, managerId);

    public void CancelAppointNationRoomManager(uint managerId) => NetHelper.reqAppointNationManager(managerId, 0);

    public void SwitchNationSpeaker()
    {
        IsEnableNationSpeaker = !IsEnableNationSpeaker;
        RefreshSpeakerSet();
    }

    /// <summary>Turns the player's microphone on or off. Does nothing if the player may not speak.</summary>
    public void SwitchNationMic()
    {
        if (!IsAnchor)
            return;
        IsEnableNationMic = !IsEnableNationMic;
        RefreshMicSet();
    }

    public void RefreshSpeakerSet()
    {
        OnNationSpeakerEnableChange.Raise(IsEnableNationSpeaker);
        VoiceManager.Instance.SpeakerEnabled = IsEnableNationSpeaker;
    }

    public void RefreshMicSet()
    {
        OnNationVoiceStateChange.Raise(IsAnchor, IsEnableNationMic);
        VoiceManager.Instance.MicEnabled = IsEnableNationMic;
        UpdateMicState(IsEnableNationMic);
    }

    /// <summary>Tells the server whether the player's microphone is on, so that the other players in the voice room can see it.</summary>
    public void UpdateMicState(bool isOpen)
    {
        IsEnableNationMic = isOpen;
        if (isOpen)
            NetHelper.reqOpenMic();
        else
            NetHelper.reqCloseMic();
    }

    protected override void _init() => Node.SurviveSceneLoads();

    protected override void _release() => on.End();

    private void onGetRoomNameAck(NetMessage message)
    {
        if (Util.BodyOf<SCEnterChatRoomAck>(message) is not { } room)
            return;
        NationRoomInfo = new VoiceRoomInfo((ChatType)room.RoomType, room.RoomName.Length > 0 ? room.RoomName : NamelessRoom);
        if (room.RoomName.Length == 0)
        {
            Log.Warning("nation room wrong");
            return;
        }

        VoiceManager.Instance.JoinRoom(room.RoomName, Player.PlayerId.ToString(CultureInfo.InvariantCulture), IsAnchor);
        IsEnableNationSpeaker = Player.TutorialId >= FirstStepWithVoices;
        IsEnableNationMic = IsAnchor;
        RefreshMicSet();
        RefreshSpeakerSet();
    }

    private void onQuitChatRoomAck(NetMessage message)
    {
        if (message.Error == ErrorCode.NoError)
            Log.Info("quit room");
    }

    private void onGetChatMembersInfoAck(NetMessage message)
    {
        if (Util.BodyOf<SCChatRoomMemberInfoAck>(message) is not { } room)
            return;
        var others = room.MemberList.ToList();
        var members = new List<ChatRoomMemberInfo>();
        Take(Player.IsNationRoomAdmin);
        Take(Player.IsNationRoomManager);
        members.AddRange(others.Where(Speaks).OrderBy(IsOnline));
        others.RemoveAll(Speaks);
        members.AddRange(others.Where(static member => !IsOnline(member)).Reverse());
        members.AddRange(others.Where(IsOnline));
        NationRoomMembers = members;

        static bool Speaks(ChatRoomMemberInfo member) => Player.IsAnchor(IdOf(member));

        void Take(Func<uint, bool> isLeader)
        {
            if (others.Find(member => isLeader(IdOf(member))) is not { } leader)
                return;
            members.Add(leader);
            others.Remove(leader);
        }
    }

    private void OnNotifyGetAnchor()
    {
        IsEnableNationMic = true;
        RefreshMicSet();
    }

    private void OnNotifyLoseAnchor()
    {
        if (!HasGetNationRoomInfo)
            return;
        MenuHelper.ShowMessageBoxPage(Util._T("LOC_CHATMANAGER_NOT_ANCHOR"));
        IsEnableNationMic = false;
        RefreshMicSet();
    }

    private static uint IdOf(ChatRoomMemberInfo member) => member.BriefInfo?.Info?.UserId ?? 0;

    private static bool IsOnline(ChatRoomMemberInfo member) => member.BriefInfo?.Info is { } info && info.LastOnlineTs > info.LastOfflineTs;
}
