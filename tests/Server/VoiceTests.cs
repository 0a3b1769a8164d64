/*
 * Follows one appointment in the voice room with two clients of the same country: the ruler, who
 * becomes its leader, and a neighbour, who is made a speaker. The steps build on each other: the
 * neighbour joins the room, is appointed, opens the microphone and leaves. What one client does is
 * checked by what the other one is sent.
 */
using Hufu.LocalServer;
using NetMsg;

namespace Hufu.Server.Tests;

/// <summary>Tests the voice room of a country: its leader decides who can speak, and all players of the country are notified.</summary>
public sealed class VoiceTests : RulerTest
{
    private const int Force = (int)ChatType.ForceChat;

    [Fact]
    public void Appointing_a_speaker_is_announced_to_the_whole_country()
    {
        var (other, entry) = test.Enter("neighbour");
        using var _ = other;
        // Both must be in one country, or they would not share the room.
        test.World.Arrange("neighbour", ruler => ruler.Record.Force = start.PlayerData.Force);
        Assert.Equal(ErrorCode.InvalidChatRoom, other.Ask(MessageId.CSEnterChatRoomReq, new CSEnterChatRoomReq { RoomType = (int)ChatType.ForceWarChat }).Error);
        Assert.NotEqual("", other.Ask<SCEnterChatRoomAck>(MessageId.CSEnterChatRoomReq, new CSEnterChatRoomReq { RoomType = Force }).RoomName);
        // The neighbour is the only one who entered the room and can't speak yet. The pattern only
        // gives the answer a name.
        Assert.Equal((false, 1), other.Ask<SCNationalRoomInfoAck>(MessageId.CSNationalRoomInfoReq, new CSNationalRoomInfoReq()) is var info ? (info.CanSpeak, info.MemberNum) : default);

        var appointment = new CSNationalRoomAppointReq { AppointType = 1, CurId = entry.PlayerData.Id };
        // The same appointment fails for the neighbour and succeeds for the ruler once his rank is
        // raised, so the rank decides.
        Assert.Equal(ErrorCode.InvalidPrivilege, other.Ask(MessageId.CSNationalRoomAppointReq, appointment).Error);
        test.World.Arrange(SampleNames.Ruler, static ruler => ruler.Record.Rank = 100);
        Assert.True(game.Ask<SCNationalRoomAppointAck>(MessageId.CSNationalRoomAppointReq, appointment).State);
        var list = game.Pushed<SCNationalAnchorListNtf>(MessageId.SCNationalAnchorListNtf);
        Assert.Equal((start.PlayerData.Id, entry.PlayerData.Id), (list.SuperManager.Info.UserId, list.AnchorList.Single().Info.UserId));

        other.Send(MessageId.CSOpenNationalMicReq);
        var members = other.Ask<SCChatRoomMemberInfoAck>(MessageId.CSChatRoomMemberInfoReq, new CSChatRoomMemberInfoReq { RoomType = Force });
        Assert.True(members.MemberList.Single() is { CanTalk: true, BriefInfo.OpenMic: true });
        // Any request will do here: its answer gives the client the chance to receive the push
        // about the neighbour's microphone.
        game.Ask(MessageId.CSHeartbeatReq);
        Assert.True(game.Pushed<SCNationalAnchorMicStateNtf>(MessageId.SCNationalAnchorMicStateNtf).MicOpen);

        other.Ask(MessageId.CSQuitChatRoomReq, new CSQuitChatRoomReq { RoomType = Force });
        // Asking for the room's data still works after leaving, and the count is back from 1 to 0.
        Assert.Equal(0, other.Ask<SCNationalRoomInfoAck>(MessageId.CSNationalRoomInfoReq, new CSNationalRoomInfoReq()).MemberNum);
    }
}
