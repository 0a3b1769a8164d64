/*
 * Opens a player's card by tapping the icon beside a chat line, presses its buttons and checks the
 * tips, the pages and the client's lists of friends and blocked players. Which buttons are offered
 * depends on how the two players stand to each other, so the tests change that relation step by
 * step and read Offered again. Press works on the card that is open now, so each card must be
 * awaited first.
 */
using Hufu.Game.Core;
using Hufu.Game.Social;
using Hufu.Game.Ui;
using Hufu.LocalServer.Guild;
using Hufu.Pages.Chat;
using Hufu.Pages.Friends;
using Hufu.Protocol;
using NetMsg;
using static Hufu.Pages.Chat.ChatFriendPopupUI;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Chat;

/// <summary>Tests the buttons on a player's card, such as "add friend".</summary>
public sealed class PlayerPopupTests : ChatJourney
{
    private const string Popup = PAGE_CHAT_FRIEND_POPUP;

    private static ChatFriendPopupUI Card => PlayedGame.Find<ChatFriendPopupUI>(Popup);

    /// <summary>
    /// A button's position in the card's list is the value of its BtnType. Hidden buttons are left
    /// out, and the rest keep the order of the enum.
    /// </summary>
    private static BtnType[] Offered => [.. Card.Buttons.Index().Where(static entry => entry.Item.Node.Active).Select(static entry => (BtnType)entry.Index)];

    /// <summary>
    /// Takes one stranger through all relations in turn. Each stage needs the one before it:
    /// chatting is refused until the friendship exists, and blocking must end that friendship.
    /// </summary>
    [Fact]
    public void A_stranger_becomes_a_friend_and_is_blocked_and_forgiven()
    {
        HearStranger("Good morning, lords!");
        OpenChat();
        PlayedGame.Tap(Newest.SenderIcon!.Node);
        game.Await(Popup);
        PlayedGame.Keep("popup-stranger");
        // Kept now, because the later waits need the id after the card and the chat page have
        // closed.
        var id = Newest.UserInfo!.UserId;
        Press(BtnType.Chat);
        game.See(Util._T("LOC_UI_FRIENDPROP_NOTFRIENDCANNOTCHAT"));
        Press(BtnType.AddFriend);
        game.See(Util._T("LOC_SOCIAL_FRIENDREQ_SEND"));
        Press(BtnType.AddFriend);
        game.See(Util._T("LOC_SOCIAL_FRIENDREQ_SENDALREADY"));
        // Gives the computer player time to answer the request. The friendship is then awaited on
        // the client.
        game.World.Pass(TimeSpan.FromSeconds(10));
        game.Until(() => Player.IsFriend(id));
        game.See(Util._T("LOC_UI_ADD_FRIEND_TIP_2"));
        Assert.Contains(BtnType.DelFriend, Offered);
        PlayedGame.Keep("popup-friend");

        Press(BtnType.Chat);
        game.Await(PAGE_FRIEND);
        game.AwaitGone(PAGE_CHAT);
        PlayedGame.Step(3);
        Assert.True(PlayedGame.Find<FriendPanel>(PAGE_FRIEND).PrivateChat.Node.Active);
        PlayedGame.Keep("popup-talk");
        PlayedGame.Escape();
        game.AwaitGone(PAGE_FRIEND);
        OpenChat();
        PlayedGame.Step(3);
        PlayedGame.Tap(Newest.SenderIcon!.Node);
        game.Await(Popup);

        Press(BtnType.AddBlack);
        game.Await(PAGE_MESSAGEBOX_CONFIRM);
        PlayedGame.Keep("popup-block");
        game.Tap("YesButton");
        // Blocking has two effects, and both must reach the client: the player is on the black
        // list and no longer a friend.
        game.Until(() => Player.IsBlack(id) && !Player.IsFriend(id));
        game.AwaitGone(Popup);
        HearStranger("Nobody hears me");
        PlayedGame.Tap(Newest.SenderIcon!.Node);
        game.Await(Popup);
        // The first two buttons and the last are fixed, and those between them may vary, except
        // that Chat must be missing.
        Assert.True(Offered is [BtnType.AddFriend, BtnType.Detail, .., BtnType.DelBlack] && !Offered.Contains(BtnType.Chat));
        Press(BtnType.DelBlack);
        game.Until(() => !Player.IsBlack(id));
        game.See(Util._T("LOC_UI_ADD_FRIEND_TIP_5"));
    }

    /// <summary>
    /// The stranger speaks first and the player second, so the last line is the player's own and
    /// the one before it is the stranger's. The test uses both.
    /// </summary>
    [Fact]
    public void A_full_list_takes_no_friend_and_oneself_is_only_looked_at()
    {
        HearStranger("Hello");
        var page = OpenChat();
        Write(page.Input, "Hello yourself");
        game.Settle();
        PlayedGame.Tap(Newest.SenderIcon!.Node);
        game.Await(Popup);
        Assert.Equal([BtnType.Detail], Offered);
        Assert.Equal(320, Card.BG.Height);
        Press(BtnType.Detail);
        game.Await(PAGE_PLAYER_INFO_SUCCINT);
        PlayedGame.Escape();
        game.AwaitGone(PAGE_PLAYER_INFO_SUCCINT);

        // Fills the friend list on the client alone, with ids 1 to 50. With 50 friends the next
        // request must end in a tip.
        Arrange(static ruler => ruler.Push(MessageId.ReqFriendsInfo, new FriendsInfoAck
        {
            Friends = { Enumerable.Range(1, 50).Select(static id => new FriendInfo { UserId = (uint)id, Name = $"Friend {id}" }) },
        }));
        game.Settle();
        PlayedGame.Tap(page.MessagePanel.Lines[^2].SenderIcon!.Node);
        game.Await(Popup);
        Press(BtnType.AddFriend);
        game.See(Util._T("LOC_UI_ADD_FRIEND_TIP_1"));
    }

    [Fact]
    public void Who_may_invite_does_so_once_an_hour_and_the_speakers_of_the_country_are_appointed()
    {
        // Stranger would not do here: an invitation needs a ruler of the player's own country who
        // has no guild yet.
        Hear(static ruler => ruler.Realm.Rulers.Computers.First(other => other.Record.Force == ruler.Record.Force && other.Record.GuildId == 0), "Who takes me in?");
        OpenChat();
        var guest = Newest.UserInfo!.UserId;
        PlayedGame.Tap(Newest.SenderIcon!.Node);
        game.Await(Popup);
        Assert.Contains(BtnType.InviteGuild, Offered);
        Press(BtnType.InviteGuild);
        game.See(Util._T("LOC_UI_MAIL_INVITE_SUCCESS"));
        // The second press comes within the hour, so it must be refused.
        Press(BtnType.InviteGuild);
        game.See(Util._T("LOC_UI_MAIL_ALREADY_INVITE"));
        Card.OnClickBtn(BtnType.Battle);
        game.See(Util._T("LOC_UI_COMMON_LOCKED"));

        // Allow developer commands. This also gives every player the right to appoint speakers for the country's voice room.
        game.World.Interference.TakesDeveloperCommands = true;
        ChatManager.Instance.JoinNationRoom(ChatType.ForceChat);
        game.Settle();

        // Appoint the guest as a speaker. The card always hides the button for this, so call the button's method directly.
        Card.OnClickBtn(BtnType.AddAnchor);
        game.AwaitGone(Popup);
        game.Until(() => Player.IsAnchor(guest));
        game.Settle();
        PlayedGame.Keep("chat-room");

        PlayedGame.Tap(950, 530);
        game.Settle();
        var dismissed = 0;
        // Opens the card with callbacks instead of through a chat line. The first callback counts
        // its calls, so that the test can prove that one press on Dismiss calls it exactly once.
        MenuHelper.ShowPlayerOperationPage(guest, 32, _ => dismissed++, static _ => { });
        game.Await(Popup);
        PlayedGame.Keep("popup-corner");
        Assert.Equal((680, 530), (Card.BG.Node.LocalPosition.X, Card.BG.Node.LocalPosition.Y));
        // The guest was appointed above, so the card offers to dismiss him and no longer to
        // appoint him.
        Assert.True(Offered.Contains(BtnType.Dismiss) && !Offered.Contains(BtnType.Author) && !Offered.Contains(BtnType.InviteGuild));
        Press(BtnType.Dismiss);
        game.AwaitGone(Popup);
        Assert.Equal(1, dismissed);
    }

    /// <summary>
    /// Applies to three kinds of guild in turn: a full one refuses, one that is not open merely
    /// receives the application, and an open one takes the player in at once. The open one must
    /// come last, because the player then has a guild and can no longer apply.
    /// </summary>
    [Fact]
    public void Who_has_no_guild_asks_another_ruler_for_a_place_in_his()
    {
        var own = LeaveGuild();
        OpenChat();
        OpenCardOfLeader(static guild => guild.IsFull);
        Press(BtnType.ApplyGuild);
        game.Await(PAGE_MESSAGEBOX);
        game.See(Const.GetErrorCodeLoc((int)ErrorCode.GuildMemberMaxSize));
        PlayedGame.Escape();
        game.AwaitGone(PAGE_MESSAGEBOX);
        Leave();

        // Leaves out the guild that the player has just left, so that the application goes to a
        // different one.
        var choosy = OpenCardOfLeader(guild => guild is { IsFull: false, IsOpen: false } && guild.Id != own);
        Press(BtnType.ApplyGuild);
        game.See(Util.Fill("LOC_UI_CHATFRIENDPOPUPUI_APPLY_TO_GUILD_SUCCESS", choosy));
        PlayedGame.Keep("popup-guild");
        Assert.Equal(0ul, Player.GuildId);
        Leave();

        var open = OpenCardOfLeader(static guild => guild is { IsFull: false, IsOpen: true });
        Press(BtnType.ApplyGuild);
        game.Until(static () => Player.GuildId != 0);
        game.Settle();
        game.See(Util.Fill("LOC_UI_CHATFRIENDPOPUPUI_JOIN_GUILD_SUCCESS", open));
        Assert.DoesNotContain(BtnType.ApplyGuild, Offered);

        // Lets the leader of the first suitable guild in the player's country speak, opens his
        // card and returns the guild's name for the expected tip. The name is set while Hear runs.
        // If no guild fits, First throws and the test fails.
        string OpenCardOfLeader(Func<GuildRecord, bool> isWanted)
        {
            var name = "";
            Hear(ruler =>
            {
                var guild = ruler.Realm.Get<GuildRoll>().Of(ruler.Record.Force).First(isWanted);
                name = guild.Name;
                return guild.Leader;
            }, "We ride at dawn");
            PlayedGame.Tap(Newest.SenderIcon!.Node);
            game.Await(Popup);
            return name;
        }

        // Closes the card but leaves the chat page open, which the next OpenCardOfLeader needs.
        void Leave()
        {
            PlayedGame.Escape();
            game.AwaitGone(Popup);
        }
    }

    /// <summary>
    /// Lets 20 frames pass before the tap and one after it. It does not check that the button is
    /// visible, so a test that cares must look at Offered.
    /// </summary>
    private static void Press(BtnType button)
    {
        PlayedGame.Step(20);
        PlayedGame.Tap(Card.Buttons[(int)button].Node);
        PlayedGame.Step();
    }
}
