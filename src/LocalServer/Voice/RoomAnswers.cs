using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using NetMsg;

namespace Hufu.LocalServer.Voice;

/// <summary>Answers requests about the voice rooms in which the players of a country talk.</summary>
internal static class RoomAnswers
{
    [Answers(MessageId.CSEnterChatRoomReq)]
    public static SCEnterChatRoomAck Enter(Player player, CSEnterChatRoomReq request)
    {
        var isOfWar = request.RoomType == (int)ChatType.ForceWarChat;
        Refusal.Unless(isOfWar ? player.BattleLink != null : request.RoomType == (int)ChatType.ForceChat, ErrorCode.InvalidChatRoom);
        if (!isOfWar)
        {
            var room = NationRoom.Of(player);
            room.Enter(player);
            player.Push(MessageId.SCNationalAnchorListNtf, room.ShowAnchors());
        }

        return new SCEnterChatRoomAck
        {
            RoomType = request.RoomType,
            RoomName = FormattableString.Invariant($"{(isOfWar ? "war" : "nation")}_{player.Record.Force}"),
        };
    }

    /// <summary>
    /// Lets the player leave a voice room. Also succeeds if the player isn't in the room, because clients don't check this before they send the
    /// request.
    /// </summary>
    [Answers(MessageId.CSQuitChatRoomReq)]
    public static SCQuitChatRoomAck Leave(Player player, CSQuitChatRoomReq request)
    {
        if (request.RoomType == (int)ChatType.ForceChat)
            NationRoom.Of(player).Leave(player);
        return new SCQuitChatRoomAck { RoomType = request.RoomType };
    }

    [Answers(MessageId.CSChatRoomMemberInfoReq)]
    public static SCChatRoomMemberInfoAck Members(Player player)
    {
        var room = NationRoom.Of(player);
        return new SCChatRoomMemberInfoAck
        {
            MemberList = { room.Members.Select(member => new ChatRoomMemberInfo { BriefInfo = room.Show(member), CanTalk = room.Speaks(member) }) },
        };
    }

    [Answers(MessageId.CSNationalRoomInfoReq)]
    public static SCNationalRoomInfoAck Describe(Player player) =>
        new() { CanSpeak = NationRoom.Of(player).Speaks(player), MemberNum = NationRoom.Of(player).Members.Count() };

    /// <summary>
    /// Changes who is a speaker or the manager of the country's voice room. Speakers may talk in the room. The manager may appoint speakers. In the
    /// request, <c>PreId</c> is the player who loses the role, and <c>CurId</c> is the player who gets the role. An id is 0 if there is no such
    /// player.
    /// </summary>
    [Answers(MessageId.CSNationalRoomAppointReq)]
    public static SCNationalRoomAppointAck Appoint(Player player, CSNationalRoomAppointReq request)
    {
        var room = NationRoom.Of(player);
        var isManager = request.AppointType == 0;
        var mayAppoint = player == room.Leader || (player == room.Manager && !isManager) || player.Realm.Interference.TakesDeveloperCommands;
        Refusal.Unless(mayAppoint, ErrorCode.InvalidPrivilege);
        var before = Find(player, request.PreId);
        var next = Find(player, request.CurId);
        Refusal.Unless(next == null || next.IsPresent || next.IsComputer, ErrorCode.NationalRoomAppointNotOnline);
        room.Appoint(isManager, before, next);
        return new SCNationalRoomAppointAck { AppointType = request.AppointType, PreId = (int)request.PreId, CurId = (int)request.CurId, State = true };
    }

    [Answers(MessageId.CSOpenNationalMicReq)]
    public static void OpenMicrophone(Player player)
    {
        Refusal.Unless(NationRoom.Of(player).Speaks(player), ErrorCode.InvalidPrivilege);
        NationRoom.Of(player).Switch(player, isOpen: true);
    }

    [Answers(MessageId.CSCloseNationalMicReq)]
    public static void CloseMicrophone(Player player) => NationRoom.Of(player).Switch(player, isOpen: false);

    /// <summary>
    /// When a player enters the game, sends them the list of speakers in their country's voice room, if any speakers have been appointed. The client
    /// needs this list to show the room.
    /// </summary>
    [Hears]
    private static void Tell(Player player, Entered news)
    {
        if (NationRoom.Of(player) is { HasAnchors: true } room)
            player.Push(MessageId.SCNationalAnchorListNtf, room.ShowAnchors());
    }

    private static Player? Find(Player player, uint id)
    {
        if (id == 0)
            return null;
        var found = player.Realm.Rulers.Find(id);
        Refusal.Unless(found?.Record.Force == player.Record.Force, ErrorCode.UserIsNotExist);
        return found;
    }
}
