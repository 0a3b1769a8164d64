using Hufu.Game.Social;
using NetMsg;
using T = NetMsg.MessageType.Type;

namespace Hufu.Play.Tests.Chat;

/// <summary>The chat manager's side of the country's voice room.</summary>
public sealed class RoomMemberTests : ChatJourney
{
    private static ChatManager Chat => ChatManager.Instance;

    [Fact]
    public void Who_leads_the_room_is_listed_before_speakers_and_speakers_before_the_rest()
    {
        Chat.JoinNationRoom(ChatType.ForceChat);
        game.Until(static () => Chat.HasGetNationRoomInfo);
        Assert.Equal((ChatType.ForceChat, true, false), (Chat.NationRoomInfo.RoomType, Chat.IsEnableNationSpeaker, Chat.IsInWar));

        // Of six the third leads; the first and the fifth speak, of whom the latter is away; the second and the sixth are away too.
        Arrange(static ruler =>
        {
            ruler.Push(T.SCNationalAnchorListNtf, new SCNationalAnchorListNtf { SuperManager = Member(3), AnchorList = { Member(1), Member(5) } });
            ruler.Push(T.CSChatRoomMemberInfoReq, new SCChatRoomMemberInfoAck
            {
                MemberList = { Enumerable.Range(1, 6).Select(static id => new ChatRoomMemberInfo { BriefInfo = Member(id) }) },
            });
        });
        game.Settle();
        Assert.Equal([3u, 5, 1, 6, 2, 4], Chat.NationRoomMembers.Select(static member => member.BriefInfo.Info.UserId));

        Chat.RefreshNationMembersInfo(ChatType.ForceChat);
        Chat.GetNationRoomInfo();
        game.Until(static () => Chat.NationRoomMembers is [{ BriefInfo.Info: var self }] && self.UserId == Player.PlayerId);
        Chat.QuitRoom(ChatType.ForceChat);
        game.Settle();
        Assert.False(Chat.IsEnableNationSpeaker || Chat.IsEnableNationMic);

        static UserBriefInfo Member(int id) => new()
        {
            Info = new FriendInfo { UserId = (uint)id, Name = $"Member {id}", Icon = 1, Force = 5, LastOnlineTs = 5, LastOfflineTs = id is 2 or 5 or 6 ? 9u : 1 },
        };
    }
}
