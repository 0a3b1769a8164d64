/*
 * Builds the requests for chat, voice rooms, friends, mail, rankings and guilds. They go to the
 * game server, except for war channel chat, which needs a connection to the battle server. Replies
 * are matched by message type alone. The mail methods with a callback register a one-time listener
 * before they send; the replies to the other requests go to the handler or listeners that are
 * registered in NetManager. Nothing is sent if the server isn't connected.
 */
using NetMsg;

namespace Hufu.Game.Net;

/// <content>Requests for chat, voice rooms, friends, mail, rankings and guilds.</content>
public static partial class NetHelper
{
    /// <summary>
    /// NationRoom and WarRoom are the room numbers sent in CSEnterChatRoomReq. The server receives
    /// these numbers, so changing them changes which room is requested.
    /// </summary>
    private const int NationRoom = 2;
    private const int WarRoom = 3;

    /// <summary>Sends a chat message. Messages to the war channel are sent to the battle server, all others to the game server.</summary>
    public static void reqChat(ChatType channel, MsgType messageType, string? text, int length) =>
        Send(channel == ChatType.ForceWarChat ? Battle : Game, MessageId.ReqChat, new ReqChat
        {
            ChatType = (uint)channel,
            MsgType = (int)messageType,
            Msg = text ?? "",
            Length = length,
        });

    /// <summary>
    /// Uses the same message type as reqChat, but fixes the channel to PtoPchat and adds the
    /// receiver. It therefore goes to the game server, even during a war. The length is sent as
    /// given and isn't derived from the text, so the caller must supply both.
    /// </summary>
    public static void reqPrivateChat(uint receiverId, MsgType messageType, string? text, int length) =>
        send(MessageId.ReqChat, new ReqChat
        {
            ChatType = (uint)ChatType.PtoPchat,
            ToUserId = receiverId,
            MsgType = (int)messageType,
            Msg = text ?? "",
            Length = length,
        });

    /// <summary>
    /// Sends the numeric value of the ChatType as the room type, whereas the two requests to enter
    /// a room send the constants NationRoom and WarRoom.
    /// </summary>
    public static void reqNationMembersInfo(ChatType roomType) =>
        send(MessageId.CSChatRoomMemberInfoReq, new CSChatRoomMemberInfoReq { RoomType = (int)roomType });

    public static void reqGetNationRoomName() => send(MessageId.CSEnterChatRoomReq, new CSEnterChatRoomReq { RoomType = NationRoom });

    public static void reqGetWarRoomName() => send(MessageId.CSEnterChatRoomReq, new CSEnterChatRoomReq { RoomType = WarRoom });

    /// <summary>
    /// Takes the plain room number, as it is sent to the server, and not a ChatType. To leave the
    /// room entered by reqGetWarRoomName, for example, pass 3.
    /// </summary>
    public static void reqQuitChatRoom(int roomType) => send(MessageId.CSQuitChatRoomReq, new CSQuitChatRoomReq { RoomType = roomType });

    public static void reqBanChatMemeber(uint userId, int roomType) =>
        send(MessageId.CSBanChatMemberReq, new CSBanChatMemberReq { UserId = userId, RoomType = roomType });

    public static void reqGetNationRoomInfo() => send(MessageId.CSNationalRoomInfoReq, new CSNationalRoomInfoReq());

    /// <summary>
    /// Appointing an anchor and appointing a manager share one message type; only the office passed
    /// to Appoint tells them apart.
    /// </summary>
    public static void reqAppointNationAnchor(uint previousId, uint newId) => Appoint(AppointType.Anchor, previousId, newId);

    public static void reqAppointNationManager(uint previousId, uint newId) => Appoint(AppointType.Manager, previousId, newId);

    public static void reqOpenMic() => send(MessageId.CSOpenNationalMicReq);

    public static void reqCloseMic() => send(MessageId.CSCloseNationalMicReq);

    public static void reqReadOfflineMessage() => send(MessageId.CSReadOfflineMsg);

    /// <summary>
    /// Both fields are repeated in the protobuf message. The inner braces add one entry to each
    /// list, so every call removes exactly one player and sends one matching isBlack value.
    /// </summary>
    public static void reqRemoveFriend(uint playerId, uint isBlack) =>
        send(MessageId.ReqRemoveFriend, new ReqRemoveFriend { UserId = { playerId }, Isblack = { isBlack } });

    public static void reqFriendAndBlackInfo() => send(MessageId.ReqFriendsInfo);

    public static void reqGetUserDetailInfo(uint userId) => send(MessageId.CSQueryDetailInfoReq, new CSQueryDetailInfoReq { UserId = userId });

    public static void reqMailInfo() => send(MessageId.ReqMailInfo);

    /// <summary>
    /// The listener is found by message type, so the mail id plays no part in choosing the
    /// callback. If a handler is set for this type, it takes the reply, and the callback goes on
    /// waiting for a later message that reaches the listeners.
    /// </summary>
    public static void reqMailDetail(ulong mailId, Action<NetMessage>? callback) =>
        SendAndListen(Game, MessageId.ReqMailDetail, new ReqMailDetail { Id = mailId }, callback);

    /// <summary>
    /// With a null callback, no listener is registered, and the reply goes to whatever NetManager
    /// already holds for this type.
    /// </summary>
    public static void reqDeleteMail(ulong mailId, Action<NetMessage>? callback) =>
        SendAndListen(Game, MessageId.ReqDeleteMail, new ReqDeleteMail { Id = mailId }, callback);

    /// <summary>
    /// The waiting callback is a listener and not a queued call. HangUp therefore leaves it in
    /// place, while disconnectAll and requestRestore discard it.
    /// </summary>
    public static void reqGetMailAward(ulong mailId, Action<NetMessage>? callback) =>
        SendAndListen(Game, MessageId.ReqGetMailAward, new ReqGetMailAward { Id = mailId }, callback);

    public static void reqTopList(TopListType type) => send(MessageId.ReqTopList, new ReqTopList { Type = type });

    /// <summary>
    /// A null search text is sent as an empty string, since the protobuf property doesn't accept
    /// null. Start and end are cast to unsigned numbers and must not be negative.
    /// </summary>
    public static void reqGuildList(int start, int end, string? search) =>
        send(MessageId.CSQueryGuildListReq, new CSQueryGuildListReq { Start = (uint)start, End = (uint)end, SearchStr = search ?? "" });

    public static void reqSelfGuildInfo(bool isFirst) => send(MessageId.CSQuerySelfGuildInfoReq, new CSQuerySelfGuildInfoReq { First = isFirst });

    public static void reqCSCreateGuildReq(string? name) => send(MessageId.CSCreateGuildReq, new CSCreateGuildReq { Name = name ?? "" });

    public static void reqCSJoinGuildReq(ulong guildId) => send(MessageId.CSJoinGuildReq, new CSJoinGuildReq { Id = guildId });

    public static void reqScquitGuild(ulong guildId) => send(MessageId.CSQuitGuildReq, new CSQuitGuildReq { Id = guildId });

    public static void reqCSKickGuildMemberReq(uint userId) => send(MessageId.CSKickGuildMemberReq, new CSKickGuildMemberReq { UserId = userId });

    public static void reqScqueryGuildMember() => send(MessageId.CSQueryGuildMemberReq);

    public static void reqScguildApplyList() => send(MessageId.CSGuildApplyListReq);

    public static void reqGuildApplyOperate(GuildApplyListOpType operation, uint playerId) =>
        send(MessageId.CSGuildApplyOperateReq, new CSGuildApplyOperateReq { Type = operation, PlayerId = playerId });

    public static void reqGuildSetAutoAgree(bool isAutoAgree) =>
        send(MessageId.CSGuildSetAutoAgreeReq, new CSGuildSetAutoAgreeReq { IsAutoAgree = isAutoAgree });

    /// <summary>
    /// The privileges are copied, so later changes to the caller's list don't affect the message.
    /// Null isn't accepted here, because Clone is called on the argument.
    /// </summary>
    public static void reqCSSetGuildPrivilegeReq(ulong guildId, GuildPrivilegeList privileges) =>
        send(MessageId.CSSetGuildPrivilegeReq, new CSSetGuildPrivilegeReq { GuildId = guildId, Privilege = privileges.Clone() });

    public static void reqCSGuildContributeReq(EnumGuildContributeType type, int amount) =>
        send(MessageId.CSGuildContributeReq, new CSGuildContributeReq { Type = type, ResNum = (uint)amount });

    public static void reqCSGuildLevelUpReq() => send(MessageId.CSGuildLevelUpReq, new CSGuildLevelUpReq());

    public static void reqCSGuildChangeTitleReq(uint userId, GuildTitleType title) =>
        send(MessageId.CSGuildChangeTitleReq, new CSGuildChangeTitleReq { TargetId = userId, ChangeTitle = title });

    /// <summary>
    /// Sends the previous and the new holder of the office together. The order of the arguments
    /// matters: both ids are uint, so the compiler doesn't notice if they are swapped.
    /// </summary>
    private static void Appoint(AppointType office, uint previousId, uint newId) =>
        send(MessageId.CSNationalRoomAppointReq, new CSNationalRoomAppointReq { AppointType = (int)office, PreId = previousId, CurId = newId });
}
