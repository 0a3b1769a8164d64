/*
 * Feeds the client invented lists of speakers and members and checks the order that ChatManager
 * gives them and what the voice room's panel shows. The lists are pushed as server messages, so
 * the server's own state stays as it was. One test joins the room and asks the server for the real
 * members at the end, and the other works on the panel alone through Name.
 */
using Hufu.Game.Social;
using Hufu.Pages.Voice;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Chat;

/// <summary>Tests how the chat manager sorts and updates the members of a country's voice room.</summary>
public sealed class RoomMemberTests : ChatJourney
{
    private static ChatManager Chat => ChatManager.Instance;

    [Fact]
    public void Who_leads_the_room_is_listed_before_speakers_and_speakers_before_the_rest()
    {
        Chat.JoinNationRoom(ChatType.ForceChat);

        // Wait until the client has joined this room. Before that, it may still have the data of an earlier test's room.
        game.Until(static () => Chat.HasGetNationRoomInfo && Chat.IsEnableNationSpeaker);
        Assert.Equal((ChatType.ForceChat, true, false), (Chat.NationRoomInfo.RoomType, Chat.IsEnableNationSpeaker, Chat.IsInWar));

        // The room has six members. Member 3 leads it, and members 1 and 5 are speakers. Members 2, 5 and 6 are offline.
        Arrange(static ruler =>
        {
            // The speakers are sent before the members, so the ranks are known when the member
            // list arrives.
            ruler.Push(MessageId.SCNationalAnchorListNtf, new SCNationalAnchorListNtf { SuperManager = Member(3), AnchorList = { Member(1), Member(5) } });
            ruler.Push(MessageId.CSChatRoomMemberInfoReq, new SCChatRoomMemberInfoAck
            {
                MemberList = { Enumerable.Range(1, 6).Select(static id => new ChatRoomMemberInfo { BriefInfo = Member(id) }) },
            });
        });
        game.Settle();
        // Member 3 leads, then come the speakers 5 and 1, then 6, 2 and 4. Within a rank, those
        // whose last logout is later than their last login stand first: 5 before 1, and 6 and 2
        // before 4.
        Assert.Equal([3u, 5, 1, 6, 2, 4], Chat.NationRoomMembers.Select(static member => member.BriefInfo.Info.UserId));

        // Asks the server again, whose answer must replace the six invented members with the
        // player alone.
        Chat.RefreshNationMembersInfo(ChatType.ForceChat);
        Chat.GetNationRoomInfo();
        game.Until(static () => Chat.NationRoomMembers is [{ BriefInfo.Info: var self }] && self.UserId == Player.PlayerId);
        Chat.QuitRoom(ChatType.ForceChat);
        game.Settle();
        Assert.False(Chat.IsEnableNationSpeaker || Chat.IsEnableNationMic);

        // The login time is 5 for all. A logout time of 9 is later and means offline, while 1 is
        // earlier and means online.
        static UserBriefInfo Member(int id) => new()
        {
            Info = new FriendInfo { UserId = (uint)id, Name = $"Member {id}", Icon = 1, Force = 5, LastOnlineTs = 5, LastOfflineTs = id is 2 or 5 or 6 ? 9u : 1 },
        };
    }

    [Fact]
    public void The_room_of_a_country_shows_who_may_speak()
    {
        var page = OpenChat();
        Assert.False(page.NationPanel.Active);
        var friend = (int)Player.Friends[0].PlayerId;
        Name(Speaker(friend, isOpen: true), Speaker(2, isOpen: false));
        Assert.True(page.NationPanel.Active);
        var room = page.NationPanel.GetInChildren<NationMessagePanelUI>()!;
        // Two speakers fill the first two seats, and the third must stay empty, so its id is null.
        Assert.Equal([(uint)friend, 2, null], room.NationStreamers.Take(3).Select(static seat => seat.UserInfo?.UserId));
        Assert.Equal([true, false], room.NationStreamers.Take(2).Select(static seat => seat.IsTalking));
        // The starting state of the loudspeaker does not matter, only that a tap reverses it.
        var hears = room.SpeakerSelect.Active;
        PlayedGame.Tap(room.SwitchSpeakerButton.Node);
        Assert.Equal(!hears, room.SpeakerSelect.Active);
        // The player is not among the speakers yet, so the tap must not turn the microphone on.
        PlayedGame.Tap(room.SwitchMicButton.Node);
        Assert.False(room.MicSelect.Active);
        PlayedGame.Keep("voice-room");

        // Now the player is a speaker, and the microphone is shown as on although the list says
        // isOpen: false for him. The next tap turns it off.
        Name(Speaker(friend, isOpen: true), Speaker((int)Player.PlayerId, isOpen: false));
        Assert.True(room.MicSelect.Active);
        PlayedGame.Keep("voice-room-speaker");
        PlayedGame.Tap(room.SwitchMicButton.Node);
        game.Settle();
        Assert.False(room.MicSelect.Active);
        PlayedGame.Tap(room.NationStreamers[0].Node);
        game.Await(PAGE_CHAT_FRIEND_POPUP);
        PlayedGame.Escape();
        Name();
        Assert.False(page.NationPanel.Active);
    }

    private static UserBriefInfo Speaker(int id, bool isOpen) =>
        new() { OpenMic = isOpen, Info = new FriendInfo { UserId = (uint)id, Name = $"Speaker {id}", Icon = 1, Force = 1, Level = 40 } };

    /// <summary>
    /// Replaces the whole list of speakers. Called without arguments, it sends an empty list, which
    /// hides the panel.
    /// </summary>
    private void Name(params UserBriefInfo[] speakers)
    {
        Arrange(ruler => ruler.Push(MessageId.SCNationalAnchorListNtf, new SCNationalAnchorListNtf { AnchorList = { speakers } }));
        game.Settle();
    }
}
